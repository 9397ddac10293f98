using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

/// <summary>The balloon over a place: its name, and the elements of a dungeon or a stream.</summary>
public sealed partial class WorldMapFukidashi : Component
{
    const int WMARG_HOTSPOT_MASK = 15;
    const int WMARG_STREAM_WOOD = 512;
    const int WMARG_STREAM_MASK = 1008;
    const int FirstStreamBit = 4;

    // Heights of the balloon's shape: a town has nothing but its name.
    const float TownHeight = 170;
    const float FullHeight = 390;

    static readonly Vector2 hotspotStreamPosition = new(0, 30);
    static readonly Vector2 attributeStreamPosition = new(-30, 10);
    static readonly Vector2 textStreamPosition = new(0, -50);
    static readonly Vector2 textTownPosition = new(0, 0);
    static readonly Vector2 hotspotDungeonPosition = new(-40, 30);
    static readonly Vector2 attributeTwoDungeonPosition = new(15, 0);
    static readonly Vector2 centerTreePosition = new(-2, 30);
    static readonly Vector2 renderPosUp = new(60, 40);
    static readonly Vector2 spritePosUp = new(15, 40);
    static readonly Vector2 renderPosCenter = new(60, 20);
    static readonly Vector2 spritePosCenter = new(15, 20);

    static readonly (bool IsFirstShape, float ScaleX, Vector2 Content, Vector2 Pivot)[] Orientations =
    [
        (false, 1, new(-5, 10), new(-0.075f, 1.25f)),
        (false, -1, new(5, 10), new(-0.075f, 1.25f)),
        (true, 1, new(0, 0), new(-0.06f, 1.1f)),
        (true, -1, new(0, 0), new(-0.075f, 1.1f)),
    ];

    [Setting] Image background = null!;
    [Setting] Sprite backgroundSprite0 = null!;
    [Setting] Sprite backgroundSprite1 = null!;
    [Setting] UiRect contentContainer = null!;
    [Setting] Label nameText = null!;
    [Setting] Image hotSpot = null!;
    [Setting] Image attributeOne = null!;
    [Setting] Image attributeTwo = null!;
    [Setting] RawImage attributeOneRender = null!;
    [Setting] RawImage attributeTwoRender = null!;
    [Setting] RawImage stream = null!;
    [Setting] RawImage tree = null!;

    /// <summary>Fire, water, wind, earth, mist.</summary>
    [Setting] Sprite[] elementSprites = [];

    readonly List<int> currentAttributes = [];
    int placeNameNumber;

    public enum Mode
    {
        TOWN,
        DUNGEON,
        NO_HOTSPOT_DUNGEON,
        STREAM,
    }

    public Mode currentMode { get; private set; }

    public static void SetNowCaravanPoint() => ApplicationController.Instance?.SetLastCaravanPosition(CaravanPosition.Read());

    /// <summary>A click does what A does.</summary>
    public static void OnClick()
    {
        PadController.Instance?.ActivateInput();
        PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_A);
    }

    public void Show() => SetShown(true);

    public void Hide() => SetShown(false);

    public void SetPosition(float x, float y)
    {
        var rect = Get<UiRect>()!;
        rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f);
        rect.AnchoredPosition = new Vector2(x, y);
    }

    public void SetOrientation(int orientation)
    {
        if (orientation < 0 || orientation >= Orientations.Length) return;
        var (isFirstShape, scaleX, content, pivot) = Orientations[orientation];
        background.Sprite = isFirstShape ? backgroundSprite0 : backgroundSprite1;
        background.Transform.LocalScale = new Vector3(scaleX, 1, 1);
        contentContainer.AnchoredPosition = content;

        var rect = Get<UiRect>()!;
        var position = rect.AnchoredPosition;
        rect.Pivot = pivot;
        rect.AnchoredPosition = position;
    }

    public void SetName(int placeName)
    {
        nameText.SetLiteralText(OrvelEngine.Instance!.GetPlaceName(placeName));
        placeNameNumber = placeName;
        SetNowCaravanPoint();
    }

    public bool CheckNoHotSpotDungeon() => placeNameNumber is 6 or 7 or 9 or 11 or 12;

    /// <param name="obj">Bits 0 to 3 are the elements of a dungeon, 4 to 8 that of a stream, and 9 is a tree.</param>
    public void DisplayElementInfo(int obj)
    {
        Switch(false, attributeOne, attributeTwo, attributeOneRender, attributeTwoRender);
        if ((obj & WMARG_STREAM_MASK) == 0) currentMode = Mode.TOWN;
        else if ((obj & (WMARG_STREAM_WOOD - 1)) == 0) currentMode = CheckNoHotSpotDungeon() ? Mode.NO_HOTSPOT_DUNGEON : currentMode;
        else if ((obj & WMARG_HOTSPOT_MASK) != 0) DisplayDungeon(obj);
        else DisplayStream(BitOperations.TrailingZeroCount(obj) - FirstStreamBit);
    }

    public void DisplayTreeModel(int obj, int water)
    {
        tree.Owner.Active = (obj & WMARG_STREAM_WOOD) != 0;
        if (tree.Owner.Active) DisplayTreeUI3D(water == 1 ? FullTree : DryTree);
    }

    public void PositionUIElements()
    {
        var isTown = currentMode == Mode.TOWN;
        var shape = background.Get<UiRect>()!;
        shape.SizeDelta = shape.SizeDelta with { Y = isTown ? TownHeight : FullHeight };
        nameText.VerticalAlign = isTown ? VerticalAlign.Middle : VerticalAlign.Top;
        Place(isTown ? textTownPosition : textStreamPosition, nameText);
        hotSpot.Owner.Active = !isTown;
        stream.Owner.Active = currentMode == Mode.STREAM;
        if (currentMode is Mode.TOWN or Mode.STREAM) Switch(false, attributeOneRender, attributeTwoRender);

        if (currentMode == Mode.STREAM)
        {
            Place(hotspotStreamPosition, hotSpot, stream);
            Place(attributeStreamPosition, attributeOne);
        }
        else if (!isTown)
        {
            Place(currentMode == Mode.DUNGEON ? hotspotDungeonPosition : centerTreePosition, hotSpot, tree);
            Place(attributeTwoDungeonPosition, attributeTwo);
        }

        var hasOneElement = attributeOneRender.Owner.Active && !attributeTwoRender.Owner.Active;
        Place(hasOneElement ? renderPosCenter : renderPosUp, attributeOneRender);
        if (currentMode != Mode.STREAM) Place(hasOneElement ? spritePosCenter : spritePosUp, attributeOne);
    }

    protected override void OnCreated() => Get<Button>()?.Clicked.Add(OnClick);

    static void Switch(bool on, params ReadOnlySpan<Graphic> parts)
    {
        foreach (var part in parts) part.Owner.Active = on;
    }

    static void Place(Vector2 position, params ReadOnlySpan<Graphic> parts)
    {
        foreach (var part in parts) part.Get<UiRect>()!.AnchoredPosition = position;
    }

    void DisplayDungeon(int obj)
    {
        currentAttributes.Clear();
        for (var element = 0; element < attributeModelIDs.Length && currentAttributes.Count < 2; element++)
        {
            if ((obj & 1 << element) == 0) continue;
            var isFirst = currentAttributes.Count == 0;
            var icon = isFirst ? attributeOne : attributeTwo;
            icon.Sprite = elementSprites[element];
            Switch(true, icon, isFirst ? attributeOneRender : attributeTwoRender);
            if (isFirst) DisplayAttributeOneUI3D(attributeModelIDs[element]);
            else DisplayAttributeTwoUI3D(attributeModelIDs[element]);
        }
        currentMode = Mode.DUNGEON;
    }

    void DisplayStream(int element)
    {
        attributeOne.Owner.Active = true;
        attributeOne.Sprite = elementSprites[element];
        DisplayStreamUI3D(streamModelIDs[element]);
        currentMode = Mode.STREAM;
    }
}
