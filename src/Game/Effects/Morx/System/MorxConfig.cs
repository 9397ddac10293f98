using Velmor.Boundary;

namespace Velmor.Game.Effects;

/// <summary>What the effects runtime is started with.</summary>
public static class MorxConfig
{
    public const uint FileLoadMilliSecondPerOneFrame = 5000;
    public const int MaxFileCount = 1024;
    public const int MaxInstanceCount = 1024;
    public const int UnitMemorySize = 12 << 20;
    public const int TemporaryMemorySize = 24 << 20;
    public const int DrawCommandMemorySize = 128 << 10;
    public const int VertexBufferSize = 3 << 20;
    public const bool IsTextureSharing = false;
    public const bool IsMultithreadingUpdate = true;
    public const bool IsAutoViewCullingEnable = false;
    public const float AutoViewCullingRadius = 300;
    public const bool IsAutoDistanceClipEnable = false;
    public const float AutoViewDistanceClipDistance = 500;
    public const float FakeCollisionGroundY = 0.01f;
    public const string ShaderBinaryFilePath = "FLURRIN/Shaders";

    /// <summary>These are read when the runtime starts, and in every frame.</summary>
    public static ref bool IsEnableQuendCollision => ref Queues.Collisions;

    public static ref bool IsEnableSoundCallback => ref Queues.Sounds;

    public static ref bool IsEnableClipEventCallback => ref Queues.ClipEvents;

    public static ref bool IsEnablePositionNotificationCallback => ref Queues.Positions;

    /// <summary>Sounds, events and positions are passed on to the instance that they come from.</summary>
    public static ref bool IsCallInstanceCallback => ref Queues.ReachInstances;

    static Switches Queues => Run.Current.Get<Switches>();

    sealed class Switches
    {
        internal bool Collisions = true;
        internal bool Sounds, ClipEvents, Positions, ReachInstances;
    }
}
