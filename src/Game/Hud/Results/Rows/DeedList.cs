using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>Tells who travels alone where the points come from: one number for each kind of deed.</summary>
public sealed class DeedList : Component
{
    [Setting] Label monsters = null!;
    [Setting] Label finds = null!;
    [Setting] Label falls = null!;
    [Setting] Label task = null!;

    internal void Fill(in CBonusCounter counter, int taskPoints)
    {
        monsters.Text = $"+{counter.m_cntKillMonster}";
        finds.Text = $"+{counter.m_cntGetItem}";
        falls.Text = counter.m_cntDie == 0 ? "0" : $"-{counter.m_cntDie}";
        task.Text = $"+{taskPoints}";
    }
}
