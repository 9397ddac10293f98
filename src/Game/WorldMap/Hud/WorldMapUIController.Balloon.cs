using Velmor.Engine;

namespace Velmor.Game.WorldMap;

// The balloon over the place at which the caravan stands.
partial class WorldMapUIController
{
    // The core counts in a screen of 640 x 480, downwards.
    const float CoreMiddleX = 320;
    const float CoreMiddleY = 240;
    const float CoreScale = 0.8f;

    [Setting] WorldMapFukidashi fukidashi = null!;
    [Setting] Button closeFukidashi = null!;

    bool bShipMoveDspFukidashi;

    public static bool IsShip() =>
        CaravanPosition.Read() is var position && CaravanPosition.IsShip(position)
            || position == CaravanPosition.WORLD_POS_ID_COPELLE_SHIP_5;

    public void OpenFukidashi(int x, int y, int orientation)
    {
        bShipMoveDspFukidashi = IsShip();
        fukidashi.SetPosition((x - CoreMiddleX) * CoreScale, (y - CoreMiddleY) * -CoreScale);
        fukidashi.SetOrientation(orientation);
        fukidashi.PositionUIElements();
        ShowFukidashi();
    }

    public void CloseFukidashi()
    {
        fukidashi.Hide();
        closeFukidashi.Owner.Active = false;
        HideGuide();
    }

    public void SetFukidashiInfo(int placeName, int obj, int water)
    {
        fukidashi.SetName(placeName);
        fukidashi.ClearUI3D();
        fukidashi.DisplayElementInfo(obj);
        fukidashi.DisplayTreeModel(obj, water);
    }

    public void SetFukidashiModelHandle(int handle, int id) => fukidashi.AddModelHandle(id, handle);

    /// <summary>Hides the balloon for an arrow, or shows it without one. Answers whether it was shown before.</summary>
    public bool CheckFukidashi(bool arrow)
    {
        var wasShown = fukidashi.Owner.Active;
        if (arrow) CloseFukidashi();
        else ShowFukidashi();
        return wasShown;
    }

    void ShowFukidashi()
    {
        fukidashi.Show();
        closeFukidashi.Owner.Active = true;
        PointOn();
    }

    void CloseShipFukidashi()
    {
        if (!bShipMoveDspFukidashi) return;
        bShipMoveDspFukidashi = false;
        CloseFukidashi();
    }
}
