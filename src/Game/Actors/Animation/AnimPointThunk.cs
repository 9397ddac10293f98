using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Sound;

namespace Velmor.Game.Actors;

/// <summary>Receives the events of a model's clips. Clips are shared, so each event names the object that it is meant for.</summary>
public sealed unsafe partial class AnimPointThunk : Component
{
    /// <summary>With these points a member's foot touches the ground, with the even ones the right.</summary>
    const int FirstStep = 10, LastStep = 15;

    const int NoGround = -1, BareGround = 0;

    nint groundHitBitPtr;

    public int orvelObjNo { get; set; }

    public bool IsPlayer { get; set; }

    static Footsteps Steps => Run.Current.Get<Footsteps>();

    Transform Model => (Owner.Parent ?? Owner).Transform;

    public static int ToAnimPointParameter(int objNo, int slot, int id) => objNo << 16 | slot << 8 | id;

    public static (int ObjNo, int Slot, int Id) FromAnimPointParameter(int param) => (param >> 16, param >> 8 & 0xFF, param & 0xFF);

    /// <summary>Gives a kind of ground other dust and other sounds.</summary>
    public static void UpdateFootstepParameter(int slot, int footstep_part, int footstep_se_r, int footstep_se_l) =>
        Steps.ByGround[slot] = (footstep_part, footstep_se_r, footstep_se_l);

    public static void ResetFootstepParameter() => Steps.ByGround = Footsteps.Usual();

    public void SetGroundHitBitPtr(nint pointer) => groundHitBitPtr = pointer;

    /// <summary>The kind of ground that the core has found below the model.</summary>
    public int GetGroundHitBit() => groundHitBitPtr == 0 ? NoGround : *(int*)groundHitBitPtr >> 23 & 0xF;

    public void AnimPoint(int param)
    {
        var (objNo, slot, id) = FromAnimPointParameter(param);
        if (objNo != orvelObjNo) return;
        if (IsPlayer && id is >= FirstStep and <= LastStep) Tread(isRight: id % 2 == 0);
        else QuendPluginIF.Orvel_AnimPointMessage(objNo, slot, id);
    }

    void Tread(bool isRight)
    {
        var ground = GetGroundHitBit();
        if (ground == NoGround) return;
        var (dust, right, left) = Steps.ByGround[ground];
        var at = Model.LocalPosition;
        if (ground != BareGround)
            QuendPluginIF.Orvel_PutFootStepParticle(dust, -at.X, at.Y, at.Z, -float.DegreesToRadians(Model.LocalEulerAngles.Y));
        SoundObjectPoolManager.Instance?.SetSoundObject(isRight ? right : left, 0, 0, at);
    }

    sealed class Footsteps
    {
        public (int Dust, int Right, int Left)[] ByGround = Usual();

        public static (int, int, int)[] Usual() =>
        [
            (49, 1000, 1000),
            (50, 1002, 1001),
            (51, 1014, 1013),
            (52, 1006, 1005),
            (53, 1004, 1003),
            (54, 1010, 1009),
            (55, 1012, 1011),
            (56, 1020, 1019),
            (57, 1016, 1015),
            (58, 1020, 1019),
            (59, 1026, 1025),
            (60, 1018, 1017),
            (49, 1024, 1023),
            (50, 1022, 1021),
            (59, 1008, 1007),
            (50, 1000, 1000),
        ];
    }
}
