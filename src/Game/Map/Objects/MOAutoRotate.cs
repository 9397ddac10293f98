using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>A map object that keeps turning, like the sails of a mill.</summary>
public sealed class MOAutoRotate : MOMapObject
{
    /// <summary>Degrees a frame.</summary>
    [Setting] public Vector3 AngleRotSpeedEuler { get; set; }

    protected override bool IsCulledByRange => false;

    public override void OnGimmickUpdate() => AutoRotate.Turn(Owner, AngleRotSpeedEuler);
}
