using Velmor.Engine;

namespace Velmor.Game.Title;

/// <summary>The hearts of a member, on an arc whose middle stays at its lowest point.</summary>
public sealed class CharaSelectHeartController : Component
{
    const int MostPoints = 16;
    const int PointsInHeart = 2;
    const float AngleWithoutHearts = 272;
    const float AnglePerHeart = 2;

    static readonly Color Unselected = new(0.5f, 0.5f, 0.5f);

    [Setting] Image[] images = [];

    /// <summary>The member's most points of life. A number for which there are no hearts leaves the row as it is.</summary>
    public int Num
    {
        get;
        set
        {
            field = value;
            if (value is >= 0 and <= MostPoints) Show((value + PointsInHeart - 1) / PointsInHeart);
        }
    }

    public void SelectCaravan(bool flg)
    {
        foreach (var image in images) image.Color = flg ? Color.White : Unselected;
    }

    void Show(int hearts)
    {
        foreach (var (index, image) in images.Index()) image.Owner.Active = index < hearts;
        Get<HeartsRadialLayout>()!.StartAngle = AngleWithoutHearts - AnglePerHeart * hearts;
    }
}
