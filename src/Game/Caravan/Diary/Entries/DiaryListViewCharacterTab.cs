using Velmor.Engine;

namespace Velmor.Game.Caravan;

/// <summary>The face of somebody of whom an episode tells.</summary>
public sealed class DiaryListViewCharacterTab : Button
{
    const float FadePart = 0.25f;

    static readonly int Pressed = Animator.Hash("Pressed");

    [Setting] Image characterImage = null!;
    [Setting] Animator animator = null!;

    /// <summary>The tab holds somebody.</summary>
    public bool Active => Owner.Active;

    public void SetCharacterImage(Sprite? sprite) => characterImage.Sprite = sprite;

    public void SetActive() => Owner.Active = true;

    public void SetInactive()
    {
        Owner.Active = false;
        SetCharacterImage(null);
    }

    /// <summary>True lets the tab nod.</summary>
    public void CursorVisible(bool isVisible)
    {
        if (isVisible) animator.CrossFade(Pressed, FadePart);
    }
}
