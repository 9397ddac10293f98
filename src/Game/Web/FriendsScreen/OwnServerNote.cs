using Velmor.Engine;

namespace Velmor.Game.Web;

/// <summary>Its object shows only in a game that uses this machine's own services, where no friend from elsewhere can come.</summary>
public sealed class OwnServerNote : Component
{
    protected override void OnCreated() => Owner.Active = ServiceSearch.Of(World).IsForThisMachine;
}
