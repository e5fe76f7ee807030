/*
 * Builds one exhibit from the layers of a plan file and shows each piece as filled or empty, until
 * the exhibit is finished and a looping skeleton replaces the layers. OnShow rebuilds the layers
 * only when the row changes, while ShowPieces updates pictures and visibility on each call with a
 * row. Settle animates a dropped piece into its slot. They all work on `images`, keyed by piece
 * number.
 */
#include "screens/exhibits/ExhibitsPageDetail.h"
#include "core/Files.h"
#include "core/Json.h"
#include "core/OrderedMap.h"
#include "core/constants/Sounds.h"
#include "core/tables/ExhibitRows.h"
#include "engine/anim/Skeleton.h"
#include "engine/audio/AudioMgr.h"
#include "screens/exhibits/Exhibit.h"
#include "state/growth/CompExhibits.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"
#include <algorithm>
#include <cstring>

REGISTER_COMPONENT(ExhibitsPageDetail)

// As drawn, from back to front.
struct ExhibitLayer {
    int Piece = 0;
    std::vector<float> Box; // x, y, width, height
    FIELDS(ExhibitLayer, Piece, Box)
};
struct ExhibitPlan {
    std::vector<float> Size;
    std::vector<ExhibitLayer> Layers;
    FIELDS(ExhibitPlan, Size, Layers)
};

// PageType counts from 0 but the files from 1: PageType 0 with Extra 2 gives "collage/1_2". The
// part after the slash is also the key into the plans.
static std::string pictureOf(const TableExhibits& row) {
    return "collage/" + std::to_string(row.PageType + 1) + "_" + std::to_string(row.Extra);
}

static const ExhibitPlan* planOf(const TableExhibits& row) {
    // Read once, at the first call. If the file is absent the map stays empty, and each lookup
    // reports a problem and returns null.
    static const OrderedMap<std::string, ExhibitPlan> plans = [] {
        OrderedMap<std::string, ExhibitPlan> read;
        if (auto text = Files::asset("game/data/exhibits.json")) fromJson(*text, read);
        return read;
    }();
    const ExhibitPlan* plan = plans.find(pictureOf(row).substr(strlen("collage/")));
    if (!plan) UiProblems::Report("no plan of exhibit " + pictureOf(row));
    return plan;
}

void ExhibitsPageDetail::OnBuilt() {
    living = Need<UiGraph>("living");
    onClick.Set([this] { PlayClick(); });
}

void ExhibitsPageDetail::OnShow(const TableExhibits* exhibit) {
    if (exhibit != row) {
        row = exhibit;
        Build();
    }
    SetVisible(row != nullptr);
    if (row) ShowPieces();
}

void ExhibitsPageDetail::Build() {
    for (auto& [piece, image] : images) image->Dispose();
    images.clear();
    living->SetNode(nullptr);
    figure = nullptr;
    const ExhibitPlan* plan = row ? planOf(*row) : nullptr;
    if (!plan) return;
    // The ground point has to be taken from the old size and the old `bottom` before either
    // changes. At scale 0.5, y 270 and bottom 260 give a foot at 400; a new bottom of 300 then
    // puts y at 250, and the foot stays at 400. Leaving early without a plan keeps the old values,
    // so the point is not lost.
    Vec2 foot{X() + Width() / 2 * ScaleX(), Y() + bottom * ScaleY()};
    bottom = 0;
    for (const ExhibitLayer& layer : plan->Layers) {
        auto* image = new UiImage;
        image->name = std::to_string(layer.Piece);
        image->SetPivot(0.5f, 0.5f);
        image->SetPosition(layer.Box[0], layer.Box[1]);
        image->SetSize(layer.Box[2], layer.Box[3]);
        AddChild(image);
        images[layer.Piece] = image;
        bottom = std::max(bottom, layer.Box[1] + layer.Box[3]);
    }
    SetSize(plan->Size[0], plan->Size[1]);
    SetPosition(foot.x - Width() / 2 * ScaleX(), foot.y - bottom * ScaleY());
    living->SetPosition(Width() / 2, Height() / 2);
}

void ExhibitsPageDetail::ShowPieces() {
    bool finished = Exhibit::IsFinished(*row);
    std::string picture = pictureOf(*row);
    std::map<int, bool> placed;
    for (int id : LocalData::GetComp<CompExhibits>().GetAllCollage(row->ExhibitionID))
        if (auto* piece = DataCache::Find<TableCollage>(id)) placed[piece->Index] = true;
    for (auto& [piece, image] : images) {
        image->SetVisible(!finished);
        // Piece 3 of "collage/1_2" uses "collage/1_2_3" once placed and "collage/1_2_3_slot"
        // before. Layer 0 is no piece and has its own base picture.
        if (piece) image->SetUrl(picture + "_" + std::to_string(piece) + (placed[piece] ? "" : "_slot"));
        else image->SetUrl(picture + "_base");
    }
    // Made once per row, since Build resets `figure`; later refreshes leave the running animation
    // alone.
    if (finished && !figure) {
        figure = static_cast<SkeletonNode*>(living->SetNode(std::make_unique<SkeletonNode>(row->SpinePath)));
        figure->skeleton.Play("idle", true);
    }
}

UiImage* ExhibitsPageDetail::Slot(int piece) const {
    auto found = images.find(piece);
    return piece && found != images.end() ? found->second : nullptr;
}

void ExhibitsPageDetail::Settle(int piece, Vec2 from, float scale, std::function<void()> onHome) {
    UiImage* image = Slot(piece);
    // Without a slot there is nothing to animate, but the caller's follow-up still runs.
    if (!image) return onHome();
    image->SetUrl(pictureOf(*row) + "_" + std::to_string(piece));
    Vec2 home{image->X(), image->Y()};
    // `from` is a middle on the root, so it is brought into this component's space and compared
    // with the middle of the slot.
    Vec2 way = RootMatrix().Inverse() * from - Vec2{home.x + image->Width() / 2, home.y + image->Height() / 2};
    Tween flight = Tween::Sequence();
    flight.Append(
        1, 0, 0.16f,
        [=](float left) {
            // `left` runs from 1 to 0, so the image starts at the drop point and ends at home. A
            // scale of 0.65 passes 0.825 at the halfway value and ends at 1.
            image->SetPosition(home.x + way.x * left, home.y + way.y * left);
            image->SetScale(1 + (scale - 1) * left);
        },
        Ease::QuadIn);
    flight.Call([] { AudioMgr::I().PlaySound(Sounds::Snap); });
    flight.Append(
        1.18f, 1, 0.22f, [image](float size) { image->SetScale(size); }, Ease::BackOut);
    // The two steps take 0.16 + 0.22 = 0.38 seconds, which must stay within the FlightTime of 0.4
    // for which ExhibitsUI holds back its refresh. The steps keep a bare image pointer, hence the
    // tie to the image's lifetime.
    flight.Then(std::move(onHome)).Bind(image->lifetime);
}

void ExhibitsPageDetail::PlayClick() {
    if (!figure) return;
    figure->skeleton.Play("click", false);
    figure->skeleton.Queue("idle", true);
}
