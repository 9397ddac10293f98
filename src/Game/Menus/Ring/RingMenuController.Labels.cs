using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Menus;

// The names on the ring. Four labels take turns: one in the centre, one on each side, and one that comes in.
partial class RingMenuController
{
    static readonly Color32 COLOR_GREEN = new(180, 228, 132);
    static readonly Color32 COLOR_GREEN_OUTLINE = new(6, 106, 4);

    /// <summary>At least four.</summary>
    [Setting] Label[] commands = [];

    [Setting] Vector3 commandMoveScale = new(0.7f, 0.7f, 0.7f);
    [Setting] float commandMoveAlpha = 0.6f;

    /// <summary>The side labels stay for this many seconds after the last step, and take as many to fade.</summary>
    [Setting] float commandFadeOutTime = 0.4f;

    [Setting] Vector2 commandPrevPos = new(-60, -20);
    [Setting] Vector2 commandNextPos = new(60, 20);

    /// <summary>The label in the centre.</summary>
    int nowCommandIndex = 1;

    (int Centre, int Before, int After, int Entering) fadeSlotIndex;

    /// <summary>The seconds since the last step, as long as the side labels are seen.</summary>
    float? rest;

    /// <summary>Puts the labels at rest around a slot, with its neighbours shown.</summary>
    public void SnapPos(int centerSlot)
    {
        EndFade();
        SetCommands(centerSlot, centerSlot);
        MovePos(0);
        previousSlot = centerSlot;
    }

    /// <summary>Takes the memory for their materials and texts before the first step.</summary>
    void PrepareLabels()
    {
        const int LongestName = 32;
        foreach (var label in commands)
        {
            Paint(label, COLOR_GREEN);
            label.Expect(LongestName);
        }
    }

    static void Paint(Label label, Color face)
    {
        var (dilation, outline) = LanguageManager.IsJapanese ? (0.25f, 0.3f) : (0.35f, 0.25f);
        label.OwnMaterial.SetColor(TextMaterial.OutlineColor, COLOR_GREEN_OUTLINE);
        label.OwnMaterial.SetFloat(TextMaterial.FaceDilate, dilation);
        label.OwnMaterial.SetFloat(TextMaterial.OutlineWidth, outline);
        label.OwnMaterial.SetColor(TextMaterial.FaceColor, face);
    }

    void ShowAlone(int slot)
    {
        foreach (var label in commands) label.Owner.Active = false;
        SetCommandName(nowCommandIndex, slot);
        Place(nowCommandIndex, Vector2.Zero, Vector3.One, 1);
    }

    void SetCommands(int centerSlot, int targetSlot)
    {
        fadeSlotIndex = (nowCommandIndex, LabelAt(-1), LabelAt(1), LabelAt(-2));
        SetCommandName(fadeSlotIndex.Centre, centerSlot);
        SetCommandName(fadeSlotIndex.Before, GetNearIndex(centerSlot, isPrev: true));
        SetCommandName(fadeSlotIndex.After, GetNearIndex(centerSlot, isPrev: false));
        SetCommandName(fadeSlotIndex.Entering, GetNearIndex(targetSlot, nowMoveAnimUp));

        int LabelAt(int distance) => (nowCommandIndex + distance + commands.Length) % commands.Length;
    }

    void SetCommandName(int pos, int index)
    {
        var label = commands[pos];
        label.Owner.Active = true;
        Paint(label, index == AttackSlot ? Color.White : COLOR_GREEN);
        label.SetLiteralText(NameOf(index));
        label.Rebuild();
    }

    string NameOf(int slot)
    {
        if (slot <= DefendSlot) return GameTextManager.GetText(slot == AttackSlot ? HUDText.Attack : HUDText.Defend);
        var element = GetWeaponAttrib(slot);
        return element >= 0 ? GameTextManager.GetText(HUDText.Fire_Sword + element) : GetCmdListItemName(slot, updateCommandList: false);
    }

    void MovePos(float progress)
    {
        var (centre, before, after, entering) = fadeSlotIndex;
        var (coming, leaving) = nowMoveAnimUp ? (before, after) : (after, before);
        var (from, to) = nowMoveAnimUp ? (commandPrevPos, commandNextPos) : (commandNextPos, commandPrevPos);
        PlaceBetweenCentreAnd(to, centre, progress);
        PlaceBetweenCentreAnd(from, coming, 1 - progress);
        Place(leaving, to, commandMoveScale * (1 - progress), commandMoveAlpha * (1 - progress));
        Place(entering, from, commandMoveScale * progress, commandMoveAlpha * progress);
        commands[coming].Owner.SiblingIndex = commands.Length - 1;
        if (progress >= 1) nowCommandIndex = coming;
    }

    void PlaceBetweenCentreAnd(Vector2 side, int label, float part) =>
        Place(label, side * part, Vector3.Lerp(Vector3.One, commandMoveScale, part), float.Lerp(1, commandMoveAlpha, part));

    void Place(int pos, Vector2 position, Vector3 scale, float alpha)
    {
        var label = commands[pos];
        label.Rect.AnchoredPosition = position;
        label.Transform.LocalScale = scale;
        label.Color = label.Color.WithAlpha(alpha);
    }

    // No tweens, which would be new ones for each turn of the ring in a fight.
    void FadeSides()
    {
        if (rest is not { } seconds) return;
        seconds += World.Clock.Delta;
        rest = seconds;
        if (seconds >= 2 * commandFadeOutTime) EndFade();
        else if (seconds > commandFadeOutTime) SetSidesAlpha(commandMoveAlpha * (2 - seconds / commandFadeOutTime));
    }

    void EndFade()
    {
        if (rest is null) return;
        rest = null;
        SetSidesAlpha(0);
    }

    void SetSidesAlpha(float alpha)
    {
        SetAlpha(commands[fadeSlotIndex.Centre], alpha);
        SetAlpha(commands[fadeSlotIndex.Entering], alpha);

        static void SetAlpha(Label label, float alpha) => label.Color = label.Color.WithAlpha(alpha);
    }
}
