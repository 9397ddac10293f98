/*
 * Shows a member's bonus condition and counts its points up. SetScoreInfo stores the goal and
 * draws 0, and ScoreUp then runs a tween from 0 to that goal, whose values pass through Count to
 * SetNumSprite. Only the row with rank 0 makes the counting sound, so rows that count together
 * don't all tick.
 */
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>A row of the result: a member's bonus condition, and the points in three digits.</summary>
public sealed class BonusMenuPlayerScore : Component
{
    const float PointsPerSecond = 20;

    [Setting] Label bonusText = null!;

    /// <summary>The digits 0 to 9.</summary>
    [Setting] List<Sprite> sprites = [];

    /// <summary>Ones, tens and hundreds.</summary>
    [Setting] List<Image> nums = [];

    int score;
    int rank = -1;
    int shown;
    Tween? count;

    public void SetScoreInfo(BonusMenu.PlayerScoreInfo info)
    {
        // Set before the digits are drawn, because SetNumSprite asks for the rank.
        rank = info.rank;
        SetScoreInfo(info.bonusText ?? "", info.BonusPoint);
    }

    public void SetScoreInfo(string text, int points)
    {
        AudioManager.Instance?.PlaySE(SE.DRAW_BONUS);
        bonusText.SetLiteralText(text);
        score = points;
        SetNumSprite(0);
    }

    public void SetNumSprite(int num)
    {
        shown = num;
        var rest = Math.Clamp(num, 0, BonusMenu.PlayerScoreInfo.MostPoints);
        for (var place = 0; place < nums.Count; place++)
        {
            // Leading zeros are hidden, inner ones stay: 105 shows all three digits, 40 hides the
            // hundreds, and 0 still shows its ones.
            nums[place].Owner.Active = place == 0 || rest > 0;
            nums[place].Sprite = sprites[rest % 10];
            rest /= 10;
        }
        if (rank == 0) AudioManager.Instance?.PlaySE(SE.BONUS_COUNT_UP);
    }

    public void ScoreUp(Action? callback)
    {
        count?.Kill();
        // No points means nothing to count, so the callback runs at once; 90 points take 4.5
        // seconds.
        if (score <= 0) callback?.Invoke();
        else count = Owner.Tween(0, score, score / PointsPerSecond, Count).With(Ease.Linear).Then(() => callback?.Invoke());
    }

    /// <summary>Stops counting, and forgets points and rank.</summary>
    internal void Clear()
    {
        count?.Kill();
        score = 0;
        rank = -1;
    }

    void Count(int value)
    {
        // The tween can report the same whole number several times, and each drawing would tick
        // again.
        if (value != shown) SetNumSprite(value);
    }
}
