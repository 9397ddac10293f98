using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>The banner that names a boss.</summary>
public sealed class BossName : Component
{
    // WAITS: BossName.Show
    public void Show(int bossId, bool isModification) { }
}
