/*
 * Loads, opens and forgets the flat map for stage scripts, which poll it through LoadWorldMap2D.
 * The first request to show starts a load that ends in TakeWorldMap2D; later ones reopen the copy
 * kept in map2D until its screen is destroyed. The menu state taken by a request is given back
 * when a poll finds the map neither loading nor open.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

// The flat map as the scripts of stages ask for it. On the world map itself the HUD has its own.
partial class WorldMapAssetLoader
{
    WorldMap2D? map2D;

    public bool WorldMap2DLoading { get; private set; }

    /// <summary>
    /// Reads straight through the core's pointer, so the core must be there.
    /// </summary>
    public static unsafe int GetYear() => GameProxy.gameWork->m_year;

    public static void OnDestroyWorldMap2D()
    {
        if (Instance is not { map2D: { } map } loader) return;
        UIController.Leave(map);
        loader.map2D = null;
    }

    /// <summary>Shows the map; with <paramref name="show"/> 0 only asks. Answers 1 as long as it is up.</summary>
    public int LoadWorldMap2D(int show, bool mayor)
    {
        if (show == 0)
        {
            if (WorldMap2DLoading || IsWorldMap2DOpen()) return 1;
            UIController.SetInMenu(false);
            return 0;
        }
        UIController.SetInMenu(true);
        if (map2D.Exists())
        {
            OpenWorldMap2D(mayor);
        }
        else if (!WorldMap2DLoading)
        {
            // Keeps repeated requests from loading twice. TakeWorldMap2D lowers it, or
            // OnChangeScript when a new script ends the load.
            WorldMap2DLoading = true;
            Load(ScreenSource.Map2D, null, screen => TakeWorldMap2D(screen, mayor), WithScript);
        }
        return 1;
    }

    public void OpenWorldMap2D(bool mayor)
    {
        if (!map2D.Exists()) return;
        map2D.SetCurrentArea();
        map2D.SetYear(GetYear());
        map2D.Open(null, mayor);
    }

    public bool IsWorldMap2DOpen() => map2D.OrNull()?.IsOpen() == true;

    void TakeWorldMap2D(SceneObject? screen, bool mayor)
    {
        WorldMap2DLoading = false;
        // Stays null when the template is missing; nothing opens then, and the next poll answers
        // 0.
        map2D = screen?.GetInChildren<WorldMap2D>(includeInactive: true);
        map2D?.Get<CanvasGroup>()?.Alpha = 0;
        screen?.AddOnDestroyCallback(static _ => OnDestroyWorldMap2D());
        OpenWorldMap2D(mayor);
        if (UIController.instance is not null && UIController.worldMap2D != map2D) UIController.worldMap2D = map2D;
    }
}
