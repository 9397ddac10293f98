using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Lets hair, cloth and tails swing behind the motion.</summary>
public sealed class DynamicsController : Component
{
    // WAITS: DynamicsController.SetDynaVector
    public void SetDynaVector(float x, float y, float z) { }

    // WAITS: DynamicsController.ResetDynamics
    public void ResetDynamics() { }

    // WAITS: DynamicsController.SetRenderViewFlg
    public void SetRenderViewFlg(bool bFlg) { }

    // WAITS: DynamicsController.SetResetDynExParam
    public void SetResetDynExParam(float fX, float fY, float fZ) { }
}
