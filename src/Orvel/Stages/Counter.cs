using Velmor.Boundary.Core;

namespace Velmor.Orvel.Stages;

/// <summary>The shop counter that the player stands at. The client knows the goods by the shop's number.</summary>
sealed unsafe class Counter(Core core)
{
    public bool IsOpen { get; private set; }

    /// <summary>Opens a shop; mode 0 sells to the player, 1 buys from him, 2 forges. The ratio is in percent.</summary>
    public void Open(int shop, int mode, int ratio)
    {
        var member = core.Roster.AtSeat(core.Remote.OwnSeat);
        if (member == null) return;
        member->m_shopData = new CShopData { m_mode = (byte)mode, m_raito = (short)ratio };
        IsOpen = true;
        core.Client.Call(FuncVI.OpenShop, shop);
    }

    public void Close() => IsOpen = false;
}
