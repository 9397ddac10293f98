using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Sync;

namespace Velmor.Game.Actors;

// How the model gets over the map, and how its loose parts learn of it.
unsafe partial class Actor
{
    /// <summary>Real seconds that a simulator is kept at least.</summary>
    const double SimulatorResetPause = 2;

    /// <summary>A step whose square is longer is a jump of position, which hair and cloth don't follow.</summary>
    [Setting] float DynamicsResetThreshold = 30;

    double resetSimulatorTime;

    public MoveSimulator? Simulator { get => field.OrNull(); private set; }

    protected DynamicsController? dynController { get => field.OrNull(); private set; }

    /// <summary>While the room moves the model, the core only gives its size.</summary>
    public void SynchronizeTransform(SharedParam* record, bool isNetSync) =>
        ObjectAdapter.SynchronizeTransform(record, Transform, this, scaleOnly: isNetSync && StageManager.IsNetworkSynchronize);

    public virtual void ResetSyncTranslation(Vector3 position, Vector3 velocity, Quaternion rotation) { }

    public virtual void SetCharacterControlState(bool controllerEnable) { }

    public void SetDynaVector(Vector3 wind, bool isInitDynamics)
    {
        if (isInitDynamics) dynController?.ResetDynamics();
        dynController?.SetDynaVector(wind.X, wind.Y, wind.Z);
    }

    public void ResetDynamicsEX_RotParam(float x, float y, float z) => dynController?.SetResetDynExParam(x, y, z);

    public virtual void InitSimulator()
    {
        if (Simulator is null && MoveSimulatorPoolManager.Instance?.Pool is { } pool) Use(pool.Rent());
    }

    /// <summary>Replaces a simulator that has got stuck by a fresh one.</summary>
    public void ResetSimulator()
    {
        if (World.Clock.RealTime - resetSimulatorTime < SimulatorResetPause) return;
        World.Log.Info($"ResetSimulator(actor): {name}");
        Simulator?.Owner.Destroy();
        Use(World.AddObject("").Add<MoveSimulator>());
    }

    /// <summary>Takes a step as far as the map lets it. A model that can't move stays where it is.</summary>
    public void SimulateMovement(ref MoveSimulateParam param)
    {
        if (Owner.IsActive) InitSimulator();
        if (!Owner.IsActive || Simulator is not { IsRunning: true } simulator)
        {
            param.velocity = Vector3.Zero;
            return;
        }
        simulator.Simulate(ref param);
        // Falls count a little less.
        var step = param.velocity * new Vector3(1, 0.8f, 1);
        if (step.LengthSquared() > DynamicsResetThreshold) dynController?.ResetDynamics();
    }

    void Use(MoveSimulator simulator)
    {
        Simulator = simulator;
        resetSimulatorTime = World.Clock.RealTime;
        simulator.Owner.Name = $"{name}_Simulator";
        simulator.InitializeTarget(ModelType, CharacterId, Transform);
        simulator.UpdateGargoyleStatus();
        if (ObjectHolder.Transform is { } holder) simulator.Owner.SetParent(holder.Owner, keepWorldPlacement: false);
    }

    void ReturnSimulator()
    {
        if (Simulator is { } simulator) MoveSimulatorPoolManager.Instance?.Pool.Return(simulator);
        Simulator = null;
    }
}
