using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Tests.Actors;

/// <summary>The member that this device leads, with a record that the test fills in the core's place.</summary>
sealed unsafe class LocalMember : IDisposable
{
    readonly CaravanWork* work = (CaravanWork*)NativeMemory.AllocZeroed((nuint)sizeof(CaravanWork));

    public LocalMember(World world) : this(world.AddObject("c100").Add<Player>()) { }

    public LocalMember(Player player)
    {
        Player = player;
        player.SetRemote(false);
        player.ParseWork((nint)work);
        player.InitializedOrvel();
    }

    public Player Player { get; }

    public ref CaravanWork Work => ref *work;

    public void Dispose()
    {
        Player.Owner.DestroyNow();
        NativeMemory.Free(work);
    }
}
