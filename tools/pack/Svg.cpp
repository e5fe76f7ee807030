/*
 * Turns an SVG file into pixels in memory, and pixels into a PNG file, with librsvg drawing and
 * cairo holding the surfaces. Both ways pass through the same swap of red and blue, which undoes
 * itself when applied twice. Failures become std::runtime_error with the path in front, after the
 * library objects have been released.
 */
#include "Svg.h"

#include <cairo.h>
#include <cmath>
#include <librsvg/rsvg.h>
#include <stdexcept>

// Cairo keeps BGRA in memory, the game wants RGBA.
static uint32_t SwapRedBlue(uint32_t c) { return (c & 0xFF00FF00u) | ((c >> 16) & 0xFF) | ((c & 0xFF) << 16); }

Picture RenderSvg(const std::string& path, double scale) {
    GError* error = nullptr;
    RsvgHandle* handle = rsvg_handle_new_from_file(path.c_str(), &error);
    if (!handle) {
        // Copied before the error is cleared, because the message belongs to it.
        std::string reason = error ? error->message : "unreadable";
        g_clear_error(&error);
        throw std::runtime_error(path + ": " + reason);
    }
    double width = 0, height = 0;
    if (!rsvg_handle_get_intrinsic_size_in_pixels(handle, &width, &height)) {
        g_object_unref(handle);
        throw std::runtime_error(path + ": width and height are missing");
    }
    Picture picture;
    // Rounds up, but forgives a hundredth of a pixel, so that an inexact product adds no empty
    // column: 150.005 gives 150, 150.02 gives 151.
    picture.width = int(std::ceil(width * scale - 0.01));
    picture.height = int(std::ceil(height * scale - 0.01));
    picture.pixels.resize(size_t(picture.width) * picture.height);

    cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, picture.width, picture.height);
    cairo_t* cairo = cairo_create(surface);
    RsvgRectangle view{0, 0, width * scale, height * scale};
    bool drawn = rsvg_handle_render_document(handle, cairo, &view, &error);
    cairo_destroy(cairo);
    g_object_unref(handle);
    if (!drawn) {
        std::string reason = error ? error->message : "cannot be drawn";
        g_clear_error(&error);
        cairo_surface_destroy(surface);
        throw std::runtime_error(path + ": " + reason);
    }
    // Cairo may hold back drawing until the flush, so it must come before the pixels are read.
    cairo_surface_flush(surface);
    const unsigned char* data = cairo_image_surface_get_data(surface);
    int stride = cairo_image_surface_get_stride(surface);
    for (int y = 0; y < picture.height; y++) {
        // Rows lie a stride apart in cairo's memory, while picture.pixels has no gaps between
        // them.
        const uint32_t* row = reinterpret_cast<const uint32_t*>(data + size_t(y) * stride);
        for (int x = 0; x < picture.width; x++) picture.pixels[size_t(y) * picture.width + x] = SwapRedBlue(row[x]);
    }
    cairo_surface_destroy(surface);
    return picture;
}

void WritePng(const std::string& path, const Picture& picture) {
    Picture copy = picture;
    for (uint32_t& pixel : copy.pixels) pixel = SwapRedBlue(pixel);
    // The surface borrows the pixels of the copy, which therefore has to outlive it.
    cairo_surface_t* surface = cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(copy.pixels.data()),
                                                                   CAIRO_FORMAT_ARGB32, copy.width, copy.height, copy.width * 4);
    cairo_status_t status = cairo_surface_write_to_png(surface, path.c_str());
    cairo_surface_destroy(surface);
    if (status != CAIRO_STATUS_SUCCESS) throw std::runtime_error(path + ": " + cairo_status_to_string(status));
}
