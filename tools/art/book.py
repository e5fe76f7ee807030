"""The list of pictures of one package."""
import shapes
from shapes import g, svg


class Picture:
    def __init__(self, path, width, height, draw, grid=None, scale=None):
        self.path, self.width, self.height, self.draw, self.grid, self.scale = path, width, height, draw, grid, scale

    def svg(self):
        shapes.reset()
        return svg(self.draw(), f'{self.width:g}', f'{self.height:g}')

    def extras(self):
        extras = {'grid': self.grid, 'scale': self.scale}
        return {k: v for k, v in extras.items() if v}


class Book(dict):
    def __call__(self, path, width, height, draw, grid=None, scale=None):
        """draw() returns the drawing inside the box 0,0,width,height. grid: nine-slice insets
        [left, top, right, bottom]. scale: pixels per design pixel when the atlas' scale is not wanted."""
        if path in self:
            raise ValueError(f'{path} is drawn twice')
        self[path] = Picture(path, width, height, draw, grid, scale)

    def icon(self, path, size, draw, scale=None):
        """draw() returns a drawing centred on 0,0."""
        self(path, size, size, lambda: g(draw(), size / 2, size / 2), scale=scale)


def sheet(pictures, width=1500):
    """All pictures side by side with their names, for a look at them."""
    shapes.reset()
    x = y = row = 0
    body = ''
    for p in pictures:
        if x and x + p.width > width:
            x, y, row = 0, y + row + 26, 0
        body += g(p.draw(), x, y) + shapes.R(x, y, p.width, p.height, 0, 'none', '#FFFFFF', 0.7, 0.5)
        body += f'<text x="{x}" y="{y+p.height+13:g}" font-family="Dosis" font-size="12" fill="#fff">{p.path.split("/")[-1]}</text>'
        row = max(row, p.height)
        x += max(p.width, 7 * len(p.path.split('/')[-1])) + 10
    height = y + row + 30
    return svg(shapes.R(0, 0, width, height, 0, '#7A68B8') + body, width, height)
