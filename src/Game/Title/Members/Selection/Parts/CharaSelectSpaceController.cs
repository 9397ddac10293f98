/*
 * Draws one slot from its CharaData and keeps the look of selection apart from the content. Init
 * binds the data and sets up the figure with its own camera position, and must come before the
 * other calls. UpdateSpace decides between member and empty seat and ends in Highlight, which
 * Select and Unselect also use. The data object is kept, not copied, so after it changes a call to
 * UpdateSpace is enough to show the new state.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Effects;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>One slot of the caravan: its member with name and hearts, or the mark of an empty seat.</summary>
public sealed class CharaSelectSpaceController : Component
{
    const float UpScale = 18;
    const float DownScale = 15.12f;
    const float UnselectedAlpha = 0.6f;

    /// <summary>The slot under the cursor lies this far above the others.</summary>
    const int SelectedOrder = 10;

    /// <summary>
    /// Cameras stand in a row far from the origin, one place per slot, so that no figure shows up
    /// in a neighbour's picture: slot 0 at x 5000, slot 3 at 5000 + 3 * 1000 = 8000.
    /// </summary>
    const float FirstCameraX = 5000;
    const float CamerasApart = 1000;

    static readonly Vector3 charaLocalPos = new(5, -10, 0);
    static readonly Vector3 charaLocalRota = new(-5, 15, 0);
    static readonly Vector3 Feet = new(0, -8.888889f, 0);

    [Setting] CanvasGroup canvasGroup = null!;
    [Setting] Canvas rawCanvas = null!;

    /// <summary>Its button is the whole slot.</summary>
    [Setting] Canvas iconCanvas = null!;

    [Setting] SceneObject cursor = null!;
    [Setting] SceneObject noneImage = null!;
    [Setting] Label charaNoneText = null!;
    [Setting] SceneObject charaNameBg = null!;
    [Setting] Label charaNameText = null!;
    [Setting] CharaSelectHeartController heartCtr = null!;

    /// <summary>The face of whom the member imitates, on a badge.</summary>
    [Setting] Image monomaneImage = null!;

    [Setting] SceneObject ringEffectParent = null!;

    /// <summary>By <see cref="MaterialType"/>.</summary>
    [Setting] Material[] fontMaterials = [];

    CharaData charaData = null!;
    int spaceNo;
    int addedOrder;

    /// <summary>
    /// The order matters: values index fontMaterials, and MaterialOf adds 1 to a JP value to reach
    /// its INT partner.
    /// </summary>
    public enum MaterialType
    {
        SELECT_CARAVAN_JP,
        SELECT_CARAVAN_INT,
        SELECT_NONE_CARAVAN_JP,
        SELECT_NONE_CARAVAN_INT,
        NONE_SELECT_CARAVAN_JP,
        NONE_SELECT_CARAVAN_INT,
    }

    [Setting] public MenuFigure Figure { get; private set; } = null!;

    public ObjectAdapter? ObjAdapter => Figure.ObjAdapter;

    Button Button => iconCanvas.Get<Button>()!;

    /// <param name="parent">Takes the slot's camera and model.</param>
    public void Init(CharaData data, Transform parent, int spaceNo)
    {
        charaData = data;
        this.spaceNo = spaceNo;
        Figure.SetUp($"CharaSelectRenderTexture_{Owner.Name}", parent.Owner, FirstCameraX + spaceNo * CamerasApart);
        UpdateSpace(selectFlag: false);
    }

    public CharaData GetCharaData() => charaData;

    /// <summary>Shows the slot's data anew.</summary>
    public void UpdateSpace(bool selectFlag)
    {
        // An unused slot shows the mark and text of an empty seat, and its figure is unloaded. The
        // badge needs both a member and an imitation.
        var isMember = charaData.IsInUse;
        noneImage.Active = !isMember;
        charaNoneText.Owner.Active = !isMember;
        charaNameText.Owner.Active = isMember;
        heartCtr.Owner.Active = isMember;
        monomaneImage.Owner.Parent!.Active = isMember && charaData.IsMonomane;
        if (isMember) ShowMember();
        else Figure.Unload();
        // Comes last because it reads IsInUse again, for the figure and the name's background, and
        // sets the scale of the figure placed by ShowMember.
        Highlight(selectFlag);
    }

    public void Select(MorxInstance? ringEffect)
    {
        // There is one ring for all slots, and it moves to the selected one. When it is null the
        // slot is still highlighted. SwitchOff takes the ring back before it destroys the slots,
        // or it would go with them.
        ringEffect?.Owner.SetParent(ringEffectParent, keepWorldPlacement: false);
        ringEffect?.Transform.LocalPosition = Vector3.Zero;
        ringEffect?.Transform.LocalScale = Vector3.One;
        Highlight(true);
    }

    public void Unselect() => Highlight(false);

    public void AddButtonEvent(Action<int> callback) => Button.Clicked.Add(() => callback(spaceNo));

    /// <summary>
    /// Removes every listener of the slot's button, not just those added through AddButtonEvent.
    /// </summary>
    public void RemoveButtonEvent() => Button.Clicked.Clear();

    public void StopWaitAnime() => Figure.stopWaitAnime = true;

    void ShowMember()
    {
        // The sprite is set only for an imitating member; otherwise UpdateSpace has hidden the
        // badge, and an old face does no harm.
        if (charaData.IsMonomane)
            monomaneImage.Sprite = UICommonResourceLoader.Instance.GetPlayerCharaFaceSpriteFromModel(charaData.ModelVal);
        charaNameText.SetLiteralText(charaData.CharaName);
        heartCtr.Num = charaData.MaxHp;
        Figure.charaPos.SetLocal(charaLocalPos, Rotations.FromEuler(charaLocalRota));
        Figure.Load(charaData.Model, Feet);
    }

    void Highlight(bool isSelected)
    {
        var scale = isSelected ? UpScale : DownScale;
        Figure.charaPos.LocalScale = new Vector3(scale);
        // An empty slot is drawn only while it is under the cursor; a member always is.
        Figure.SetDrawn(isSelected || charaData.IsInUse);
        // The mark is scaled relative to the selected size: 18 / 18 = 1 when selected, 15.12 / 18
        // = 0.84 when not.
        noneImage.Transform.LocalScale = new Vector3(scale / UpScale);
        cursor.Active = isSelected;
        charaNameBg.Active = isSelected && charaData.IsInUse;
        // With NONE_SELECT_CARAVAN_JP, which is 4, Japanese takes material 4 and any other
        // language material 5.
        charaNameText.Material = MaterialOf(isSelected ? MaterialType.SELECT_CARAVAN_JP : MaterialType.NONE_SELECT_CARAVAN_JP);
        charaNoneText.Material = MaterialOf(isSelected ? MaterialType.SELECT_NONE_CARAVAN_JP : MaterialType.NONE_SELECT_CARAVAN_JP);
        heartCtr.SelectCaravan(isSelected);
        canvasGroup.Alpha = isSelected ? 1 : UnselectedAlpha;

        var order = isSelected ? SelectedOrder : 0;
        // Only the difference to what was added before is applied, so the canvases keep their own
        // base order and repeated calls don't pile up: selecting adds 10, selecting again 0,
        // unselecting -10.
        rawCanvas.SortingOrder += order - addedOrder;
        iconCanvas.SortingOrder += order - addedOrder;
        addedOrder = order;
    }

    /// <summary>Each Japanese material is followed by that of the other languages.</summary>
    Material MaterialOf(MaterialType japanese) => fontMaterials[(int)japanese + (LanguageManager.IsJapanese ? 0 : 1)];
}
