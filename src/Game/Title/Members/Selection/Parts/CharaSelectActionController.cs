/*
 * Runs the small menu opened for one member. SetData puts it in its starting condition at each
 * opening, and NowType holds the current choice and takes the cursor along. A click on a tab only
 * raises Clicked with the tab's index; the listener sets NowType and carries the choice out.
 */
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>The window with the three things that can be done with a member.</summary>
public sealed class CharaSelectActionController : Component
{
    static readonly int GrayscaleAmount = ShaderProperty.Id("_GrayscaleAmount");
    static readonly Color Disabled = new(0.5f, 0.5f, 0.5f);

    [Setting] MovingCursor cursor = null!;

    /// <summary>By <see cref="SelectType"/>.</summary>
    [Setting] Button[] mbTabList = [];

    [Setting] Image monomaneIcon = null!;
    [Setting] Label mbMonomaneText = null!;

    /// <summary>Takes the place of the other text while nobody can be imitated.</summary>
    [Setting] Label disabledMonomaneText = null!;

    public enum SelectType
    {
        SELECT,
        MONOMANE,
        DELETE,
    }

    /// <summary>Tells the number of the choice.</summary>
    public Signal<int> Clicked { get; } = new();

    public SelectType NowType
    {
        get;
        set
        {
            field = value;
            // The enum value is the index, so the tabs must be listed as SELECT, MONOMANE, DELETE.
            cursor.MoveTo(mbTabList[(int)value]);
        }
    }

    public void SetData(bool canMonomane, bool isMonomaneState)
    {
        NowType = SelectType.SELECT;
        var text = isMonomaneState ? GoAdventureText.Action_Imitation_Stop : GoAdventureText.Action_Imitation;
        mbMonomaneText.SetGameText(text);
        disabledMonomaneText.SetGameText(text);
        mbMonomaneText.Owner.Active = canMonomane;
        disabledMonomaneText.Owner.Active = !canMonomane;
        // The icon turns grey in two ways: amount 1 in the shader and a tint of half brightness.
        // With imitation possible they go back to 0 and white.
        monomaneIcon.Material!.SetFloat(GrayscaleAmount, canMonomane ? 0 : 1);
        monomaneIcon.Color = canMonomane ? Color.White : Disabled;
    }

    public void SelectUp() => Move(-1);

    public void SelectDown() => Move(1);

    protected override void OnCreated()
    {
        // The icon gets a material of its own, so the grey amount set later changes no other
        // image. SetData relies on it being there.
        monomaneIcon.Material = new Material("UI/Default");
        foreach (var (index, tab) in mbTabList.Index()) tab.Clicked.Add(() => Clicked.Raise(index));
    }

    void Move(int step) => NowType = (SelectType)MemberPad.Around((int)NowType, step, mbTabList.Length);
}
