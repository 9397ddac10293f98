/*
 * Fills six sheets, three across and two down, with working examples of the engine's interface
 * parts. Build makes the kit and the table first, then hands each new sheet to one method, which
 * places its parts from the sheet's upper left corner. The methods share nothing but the kit, so a
 * sheet can be changed or dropped without touching the others. The nested Gauge component keeps
 * one filled picture moving frame by frame.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Desktop.Gallery;

/// <summary>Everything that screens are built from: anchors, layouts, pictures, masks, lists and controls.</summary>
public sealed class InterfaceSampler : GalleryScene
{
    PaperKit kit = null!;

    public override string Name => "Interface";

    public override void Build(World world)
    {
        // The kit holds assets loaded through this world, so it is made anew with each build and
        // before any sheet is filled.
        kit = new PaperKit(world);
        var table = kit.AddTable(world);
        AddAnchors(kit.AddSheet(table, "Anchors", 40, 40, 590, 480));
        AddLayouts(kit.AddSheet(table, "Layouts", 665, 40, 590, 480));
        AddPictures(kit.AddSheet(table, "Pictures", 1290, 40, 590, 480));
        AddMasks(kit.AddSheet(table, "Masks", 40, 555, 590, 480));
        AddList(kit.AddSheet(table, "Scroll view", 665, 555, 590, 480));
        AddControls(world, kit.AddSheet(table, "Controls", 1290, 555, 590, 480));
    }

    void AddAnchors(SceneObject sheet)
    {
        var field = kit.AddImage(sheet, "Field", "Weave", 40, 90, 510, 350);
        field.Type = ImageType.Tiled;
        foreach (var corner in new Vector2[] { new(0, 0), new(0, 1), new(1, 0), new(1, 1), new(0.5f, 0.5f) })
        {
            var slip = kit.AddImage(field.Owner, "Corner", "Slip");
            slip.Rect.Pivot = corner;
            // The corner serves as pivot and anchor, and the offset points inward: (0, 0) gives
            // (16, 16), (1, 1) gives (-16, -16), and the middle gives no offset at all.
            slip.Rect.Hang(corner, (Vector2.One - corner * 2) * 16, new(116, 72));
            var label = kit.AddLabel(slip.Owner, $"{corner.X:0.#}, {corner.Y:0.#}", 24);
            label.Align = HorizontalAlign.Center;
            label.Rect.Fill();
        }
        var bar = kit.AddImage(field.Owner, "Bar", "Filling").Rect;
        bar.Pivot = new(0.5f);
        // Anchors at a quarter and three quarters with no extra width make the bar half as wide as
        // the field, 255 of 510 units, and let it follow the field's width. At 76 below the middle
        // it clears the centre slip, which reaches down 36.
        bar.AnchorMin = new(0.25f, 0.5f);
        bar.AnchorMax = new(0.75f, 0.5f);
        bar.SizeDelta = new(0, 32);
        bar.AnchoredPosition = new(0, -76);
    }

    void AddLayouts(SceneObject sheet)
    {
        var column = sheet.AddChild("Column").Add<VerticalLayout>();
        PaperKit.PlaceFromTop(column.Rect, 40, 90, 510, 350);
        column.Spacing = 16;
        column.ControlWidth = true;
        column.ControlHeight = true;

        // Each slip is as wide as its words; the last one takes what is left.
        var row = AddRow("Row");
        foreach (var word in new[] { "Salt", "Honey", "A bag of apples" })
        {
            var slip = kit.AddImage(row, word, "Slip").Owner;
            var inner = slip.Add<HorizontalLayout>();
            inner.Padding = new(18, 18, 12, 12);
            inner.ControlWidth = true;
            inner.ControlHeight = true;
            kit.AddLabel(slip, word, 26);
            // Only "A bag of apples" is longer than eight letters, so it alone may stretch.
            if (word.Length > 8) slip.Add<LayoutElement>().FlexibleWidth = 1;
        }

        var grid = column.Owner.AddChild("Grid").Add<GridLayout>();
        // Five cells and four gaps take 5 x 92 + 4 x 12 = 508 of the 510 units, so ten cells make
        // two rows. A wider cell or gap would push the fifth cell to the next row.
        grid.CellSize = new(92, 72);
        grid.Spacing = new(12, 12);
        grid.Owner.Add<LayoutElement>().FlexibleWidth = 1;
        for (var i = 1; i <= 10; i++)
        {
            var cell = kit.AddImage(grid.Owner, $"{i}", "Slip");
            var label = kit.AddLabel(cell.Owner, $"{i}", 26);
            label.Align = HorizontalAlign.Center;
            label.Rect.Fill();
        }

        var last = AddRow("Shared");
        foreach (var share in new[] { 1, 2, 3 })
        {
            // The shares 1, 2 and 3 weigh how spare width is divided; the other sprite in the
            // middle keeps the three apart to the eye.
            var filling = kit.AddImage(last, "Share", share == 2 ? "Groove" : "Filling").Owner.Add<LayoutElement>();
            (filling.FlexibleWidth, filling.MinHeight) = (share, 48);
        }

        // Uses the column from the enclosing method, so it can be called only after that is set.
        // Rows stand in the order in which they are added, which puts the grid between the two.
        SceneObject AddRow(string name)
        {
            var line = column.Owner.AddChild(name).Add<HorizontalLayout>();
            line.Spacing = 12;
            line.ControlWidth = true;
            line.ControlHeight = true;
            line.Owner.Add<LayoutElement>().FlexibleWidth = 1;
            return line.Owner;
        }
    }

    void AddPictures(SceneObject sheet)
    {
        kit.AddImage(sheet, "Small", "Button", 40, 96, 90, 72);
        kit.AddImage(sheet, "Wide", "Button", 146, 96, 250, 72);
        // The type is set after AddImage, which may already have chosen slicing because of the
        // sprite's border.
        kit.AddImage(sheet, "Tiles", "Weave", 412, 96, 138, 72).Type = ImageType.Tiled;
        kit.AddImage(sheet, "Groove", "Groove", 40, 190, 510, 36);
        // Same place and size as the groove, and added after it, so that it lies on top.
        var gauge = kit.AddImage(sheet, "Gauge", "Gauge", 40, 190, 510, 36);
        gauge.Owner.Add<Gauge>();
        gauge.Type = ImageType.Filled;
        gauge.FillMethod = FillMethod.Horizontal;
        gauge.FillOrigin = FillOrigin.Left;
        var x = 40f;
        foreach (var method in new[] { FillMethod.Radial360, FillMethod.Radial180, FillMethod.Radial90 })
        {
            var origin = method == FillMethod.Radial360 ? FillOrigin.Top : FillOrigin.Bottom;
            // A faint full dial goes underneath, so the 30 percent that the fill leaves out can
            // still be seen.
            kit.AddImage(sheet, "Shade", "Dial", x, 260, 150, 150).Color = new(0.3f, 0.25f, 0.25f, 0.25f);
            var dial = kit.AddImage(sheet, $"{method}", "Dial", x, 260, 150, 150);
            dial.Type = ImageType.Filled;
            dial.FillMethod = method;
            dial.FillOrigin = origin;
            dial.FillAmount = 0.7f;
            // The dials start at 40, 220 and 400; the last ends at 550, flush with the groove
            // above.
            x += 180;
        }
    }

    void AddMasks(SceneObject sheet)
    {
        var round = kit.AddImage(sheet, "Round mask", "Round", 40, 110, 240, 240);
        round.Owner.Add<Mask>().ShowsGraphic = false;
        var weave = kit.AddImage(round.Owner, "Weave", "Weave");
        weave.Type = ImageType.Tiled;
        weave.Rect.Fill();
        // Reaches to 290 across and 270 down in a mask of 240, so the round shape has something to
        // cut off.
        kit.AddImage(round.Owner, "Dial", "Dial", 120, 100, 170, 170);
        // Hangs on the sheet rather than in the mask, which would cut it: it reaches 4 units past
        // the mask on each side and covers its edge.
        kit.AddImage(sheet, "Ring", "Ring", 36, 106, 248, 248);
        var window = kit.AddImage(sheet, "Window", "Slip", 310, 110, 240, 240);
        window.Owner.Add<RectMask>();
        // This dial sticks out at the left and bottom of the window, the next one at the top and
        // right, so all four edges are seen to cut.
        kit.AddImage(window.Owner, "Dial", "Dial", -50, 70, 200, 200);
        kit.AddImage(window.Owner, "Dial", "Dial", 140, -60, 200, 200).Color = new(0.75f, 0.9f, 0.85f);
        kit.AddLabel(sheet, "By a picture's shape", 24, 40, 364, 250, 40).Align = HorizontalAlign.Center;
        kit.AddLabel(sheet, "By a rectangle", 24, 310, 364, 240, 40).Align = HorizontalAlign.Center;
    }

    void AddList(SceneObject sheet)
    {
        var view = sheet.AddChild("List").Add<ScrollView>();
        PaperKit.PlaceFromTop(view.Rect, 40, 90, 510, 350);
        // Nine rows of 64, eight gaps of 10 and 24 of padding come to 680 units in a view of 350;
        // without the mask the rest would spill over the sheet.
        view.Owner.Add<RectMask>();
        view.Horizontal = false;
        var ground = view.Owner.Add<Image>();
        ground.Color = new Color(0.85f, 0.73f, 0.54f, 0.35f);
        var rows = view.Owner.AddChild("Rows").Add<VerticalLayout>();
        rows.Padding = new(12, 12, 12, 12);
        rows.Spacing = 10;
        rows.ControlWidth = true;
        rows.Owner.Add<ContentSizeFitter>().Vertical = FitMode.Preferred;
        // With the pivot and anchors at the top edge, the height that the fitter sets grows
        // downward, and the first row stays at the top. The anchors span the view's width, so a
        // zero size delta makes the rows just as wide.
        rows.Rect.Pivot = new(0.5f, 1);
        rows.Rect.AnchorMin = new(0, 1);
        rows.Rect.AnchorMax = new(1, 1);
        rows.Rect.SizeDelta = default;
        view.Content = rows.Rect;
        foreach (var ware in new[] { "Apple", "Bread", "Fish", "Herbs", "Lantern", "Rope", "Salt", "Thread", "Wool" })
        {
            // The width of 100 is only a start, since the layout controls widths; the height of 64
            // stays, as heights aren't controlled.
            var row = kit.AddImage(rows.Owner, ware, "Slip", 0, 0, 100, 64);
            row.Owner.Add<LayoutElement>().FlexibleWidth = 1;
            kit.AddLabel(row.Owner, ware, 28).Rect.Fill(left: 24);
        }
    }

    void AddControls(World world, SceneObject sheet)
    {
        var first = kit.AddButton(sheet, "Open", 40, 96, 240);
        var locked = kit.AddButton(sheet, "Locked", 310, 96, 240);
        locked.Interactable = false;
        var count = 0;
        var label = first.Owner.GetInChildren<Label>()!;
        // The handler keeps the count alive after this method returns. It is raised before it is
        // shown, so the first click reads "Opened 1"; building the scene again starts from zero.
        first.Clicked.Add(() => label.Text = $"Opened {++count}");
        world.Get<UserInterface>().Events.FirstSelected = first.Owner;

        var group = sheet.Add<ToggleGroup>();
        var x = 40f;
        foreach (var choice in new[] { "Day", "Dusk", "Night" })
        {
            var toggle = kit.AddImage(sheet, choice, "Slip", x, 200, 56, 56).Owner.Add<Toggle>();
            toggle.Mark = kit.AddImage(toggle.Owner, "Tick", "Tick", 4, 4, 48, 48);
            toggle.Group = group;
            // Mark and group are assigned first, so that they are in place when the state is set;
            // just "Dusk" starts switched on.
            toggle.IsOn = choice == "Dusk";
            kit.AddLabel(sheet, choice, 28, x + 68, 200, 100, 56);
            x += 175;
        }

        var slider = kit.AddImage(sheet, "Slider", "Groove", 40, 296, 510, 32).Owner.Add<Slider>();
        slider.Fill = kit.AddImage(slider.Owner, "Fill", "Filling").Rect;
        slider.Fill.Fill();
        slider.Handle = kit.AddImage(slider.Owner, "Knob", "Knob").Rect;
        slider.Handle.Pivot = new(0.5f);
        slider.Handle.SizeDelta = new(56, 24);
        slider.Handle.AnchoredPosition = default;
        // The value comes last, once the slider has both the fill and the handle that show it.
        slider.Value = 0.6f;

        var faded = sheet.AddChild("Faded").Add<CanvasGroup>();
        // GetOrAdd gives the group a rect whether or not it already has one.
        PaperKit.PlaceFromTop(faded.Owner.GetOrAdd<UiRect>(), 40, 364, 510, 72);
        faded.Alpha = 0.45f;
        kit.AddButton(faded.Owner, "Half there", 0, 0, 300);
        kit.AddImage(faded.Owner, "Dial", "Dial", 330, 0, 72, 72);
        // Overlaps the dial before it by 22 units (380 to 402), which shows how one alpha for the
        // group treats pictures that cover each other.
        kit.AddImage(faded.Owner, "Dial", "Dial", 380, 0, 72, 72);
    }

    sealed class Gauge : Component
    {
        /// <summary>
        /// The sine swings the fill between 0.1 and 0.9, so the gauge is never quite empty or full.
        /// It needs an Image on the same object.
        /// </summary>
        protected override void OnFrame() => Get<Image>()!.FillAmount = 0.5f + 0.4f * MathF.Sin((float)World.Clock.Now);
    }
}
