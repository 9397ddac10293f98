/*
 * Carries positions, rotations and simulated steps between the core's records and the mirrors.
 * Places and velocities from the core are converted before the mirror uses them, and results are
 * converted again before the core reads them. The same call serves both directions, because
 * mirroring twice gives back the first value.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Foundation;

namespace Velmor.Game.CoreBridge;

// Where objects stand and how they move. All places cross mirrored.
unsafe partial class ObjectProxy
{
    public static void SetPosition(int handle, nint record)
    {
        var position = ((SetPositionParam*)record)->position;
        position.CorrectPositionForOrvel();
        // A snapshot takes precedence: while there is one it notes the position, and the mirror
        // isn't asked.
        if (Database.FindLagData(handle) is { } snapshot) snapshot.position = position;
        else Database.Find(handle)?.SetPosition(ref position);
    }

    public static void GetRotation(int handle, nint record)
    {
        if (Database.Find(handle) is not { } mirror) return;
        var degrees = mirror.Transform.EulerAngles;
        // Corrected while still in degrees, then scaled to the radians that the record holds: 180
        // becomes about 3.1416.
        degrees.CorrectRotationForOrvel();
        ((GetRotationParam*)record)->rotation = degrees * float.DegreesToRadians(1);
    }

    public static void GetTransform(int handle, nint record)
    {
        if (Database.Find(handle) is not { } mirror) return;
        ref var answer = ref *(GetTransformParam*)record;
        mirror.GetTransform(ref answer);
        answer.position.CorrectPositionForOrvel();
        answer.rotation.CorrectRotationForOrvel();
    }

    /// <summary>Moves an object as far as the map lets it. 1 when it has come to a stand.</summary>
    public static int SimulateMovement(int handle, nint record)
    {
        // An object that can't be simulated counts as standing, both here and when it has no
        // actor.
        if (Database.Find(handle) is not { } mirror) return 1;
        if (mirror.actor is not { } actor)
        {
            Current.Log.Warning($"{mirror.Owner.Name} does not have actor");
            return 1;
        }
        ref var move = ref *(MoveSimulateParam*)record;
        move.position.CorrectPositionForOrvel();
        move.velocity.CorrectPositionForOrvel();
        actor.SimulateMovement(ref move);
        move.position.CorrectPositionForOrvel();
        move.velocity.CorrectPositionForOrvel();
        move.groundNormal.CorrectPositionForOrvel();
        // float.Epsilon is the smallest positive float, so only a squared length of 0 counts as a
        // stand. A speed of 0.001 gives 0.000001 and answers 0.
        return move.velocity.LengthSquared() < float.Epsilon ? 1 : 0;
    }

    public static void ResetSimulator(int handle)
    {
        if (Database.Find(handle) is not { } mirror) return;
        Current.Log.Info($"ResetSimulator: {mirror.Owner.Name}");
        mirror.actor?.ResetSimulator();
    }

    public static void ResetDynamicsEX(int handle, nint record)
    {
        var turn = (ResetDynamicsExParam*)record;
        Database.Find(handle)?.actor?.ResetDynamicsEX_RotParam(turn->fX, turn->fY, turn->fZ);
    }
}
