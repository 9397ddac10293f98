using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>A member's hit points as hearts of two each. They fill and drain by a sixth of a heart a frame.</summary>
public sealed class HeartRow : Component
{
    const int HEART_LEVELS = 6;
    const int PointsOfAHeart = 2;
    const int LevelsOfAPoint = HEART_LEVELS / PointsOfAHeart;

    /// <summary>Hit points beyond them are not seen.</summary>
    [Setting] internal HeartController[] heartCtrls = [];

    [Setting] internal UIElementShake? faceShake;

    /// <summary>What is shown, in sixths of a heart.</summary>
    int hp;

    int count;
    bool isStale = true;

    public bool IsEmpty => hp < 1;

    /// <summary>Where the last heart ends in the scene; null without any.</summary>
    internal Vector3? End =>
        count > 0 && heartCtrls[count - 1].Get<UiRect>() is { } last ? last.Transform.TransformPoint(new(last.Area.Max, 0)) : null;

    /// <summary>Lets the next <see cref="Follow"/> go all the way.</summary>
    public void Reset() => isStale = true;

    public void Rebuild(int nowHp, int maxHp)
    {
        hp = nowHp * LevelsOfAPoint;
        count = HeartsFor(maxHp);
        isStale = false;
        Draw();
    }

    /// <summary>Takes one step towards these values; false when they are shown already.</summary>
    public bool Follow(int nowHp, int maxHp)
    {
        var target = nowHp * LevelsOfAPoint;
        if (isStale)
        {
            Rebuild(nowHp, maxHp);
            return true;
        }
        if (hp == target && count == HeartsFor(maxHp)) return false;

        count = HeartsFor(maxHp);
        if (hp > target) Drain();
        else if (hp < target) Fill();
        Draw();
        return true;
    }

    public void SetColor(Color color)
    {
        foreach (var heart in heartCtrls) heart.SetColor(color);
    }

    public void SetPoisoned(bool isPoisoned)
    {
        foreach (var heart in heartCtrls) heart.SetPoisoned(isPoisoned);
    }

    int HeartsFor(int maxHp) => Math.Min(maxHp / PointsOfAHeart, heartCtrls.Length);

    void Drain()
    {
        hp--;
        var heart = hp / HEART_LEVELS;
        if (heart >= count) return;
        heartCtrls[heart].Shake();
        faceShake?.Shake();
    }

    void Fill()
    {
        var heart = hp / HEART_LEVELS;
        hp++;
        if (heart < count) heartCtrls[heart].PlayRestoreAnimation();
    }

    void Draw()
    {
        for (var i = 0; i < heartCtrls.Length; i++)
        {
            heartCtrls[i].Owner.Active = i < count;
            heartCtrls[i].SetFillAmount(Math.Clamp((float)(hp - i * HEART_LEVELS) / HEART_LEVELS, 0, 1));
        }
    }
}
