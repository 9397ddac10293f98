using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Game.Text.MessageWindow.MessageAttributes;

namespace Velmor.Game.Text;

/// <summary>The face and the name of whoever speaks, on one corner of the window.</summary>
public sealed class SpeakerBlock : Component
{
    const float NameInset = 110;
    const float FaceInset = 10;
    const float WesternLetterSpacing = 3;

    /// <summary>What the plate is longer than the name on it.</summary>
    const float PlateMargin = 80;

    /// <summary>What stays free of the window's edge beside the plate.</summary>
    const float FreeEdge = 130;

    static readonly Side Top = new(AnchorY: 1, Y: -9, PlatePivotY: 0.5f, FacePivotY: 0, FaceY: 5, NameY: -15, Reach: 124);
    static readonly Side Bottom = new(AnchorY: 0, Y: 6, PlatePivotY: 0, FacePivotY: 0.5f, FaceY: -30, NameY: -55, Reach: 88);

    [Setting] UiRect rect = null!;
    [Setting] UiRect decoration = null!;
    [Setting] UiRect portrait = null!;
    [Setting] Image face = null!;
    [Setting] Label speakerName = null!;

    Side side = Top;

    /// <summary>How far it stands out of the window.</summary>
    internal float ReachAbove => Owner.Active && side == Top ? side.Reach : 0;

    internal float ReachBelow => Owner.Active && side == Bottom ? side.Reach : 0;

    internal float LeastWindowWidth => Owner.Active ? rect.Size.X + FreeEdge : 0;

    internal void SetSpeakerInfo(MessageKind kind)
    {
        Owner.Active = kind.HasSpeaker;
        if (!kind.HasSpeaker) return;
        face.Sprite = kind.HasFace ? UICommonResourceLoader.Instance.GetFaceSprite(kind.face) : null;
        portrait.Owner.Active = face.Sprite is not null;
        speakerName.Text = kind.HasName ? MessageNames.GetPersonName(kind.npcName) : "";
        speakerName.CharacterSpacing = kind.isJapanese ? 0 : WesternLetterSpacing;
        decoration.Owner.Active = speakerName.Text.Length > 0;
        AlignPortrait(kind);
    }

    void AlignPortrait(MessageKind kind)
    {
        side = kind.FaceCorner is MAINMES_FACE_RB or MAINMES_FACE_LB ? Bottom : Top;
        var isLeft = kind.FaceCorner is MAINMES_FACE_LT or MAINMES_FACE_LB;
        var (edge, inwards) = isLeft ? (0f, 1f) : (1f, -1f);
        var nameWidth = speakerName.PreferredSize(speakerName.Text).X;
        var inset = portrait.Owner.Active ? NameInset + (side == Bottom ? FaceInset : 0) : 0;

        rect.Pivot = new Vector2(edge, 0);
        rect.Hang(new Vector2(edge, side.AnchorY), new Vector2(0, side.Y), rect.Size with { X = inset + nameWidth + PlateMargin });

        decoration.Pivot = new Vector2(0.5f, side.PlatePivotY);
        decoration.Hang(decoration.Pivot, Vector2.Zero, rect.Size);
        decoration.Transform.LocalScale = new Vector3(-inwards, side == Top ? 1 : -1, 1);

        // Mirrored on the left, so that the face always looks into the window.
        portrait.Pivot = new Vector2(1, side.FacePivotY);
        portrait.Hang(rect.Pivot, new Vector2(FaceInset * inwards, side.FaceY), portrait.Size);
        portrait.Transform.LocalScale = new Vector3(-inwards, 1, 1);

        var name = speakerName.Rect;
        var namePlace = new Vector2((inset + PlateMargin / 2) * inwards, side.NameY);
        name.Pivot = new Vector2(edge, 1);
        name.Hang(new Vector2(edge, 0.5f), namePlace, name.Size with { X = nameWidth });
        speakerName.Align = isLeft ? HorizontalAlign.Left : HorizontalAlign.Right;
    }

    /// <summary>The heights of the parts on the upper or the lower edge of the window.</summary>
    sealed record Side(float AnchorY, float Y, float PlatePivotY, float FacePivotY, float FaceY, float NameY, float Reach);
}
