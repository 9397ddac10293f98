/*
 * Answers questions about an object's bones and hangs items and weapons on them. Several records
 * are both question and answer: the method reads its input from the core's memory and writes the
 * result into the same struct. Places are converted with CorrectPositionForOrvel as they cross,
 * while a bone's matrix goes through ToCore. Without a mirror the record stays as it was, and the
 * methods that answer a bone index give NoBone.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.Effects;
using Velmor.Game.Sync;

namespace Velmor.Game.CoreBridge;

// The bones of objects, and what hangs on them.
unsafe partial class ObjectProxy
{
    const int NoBone = -1;
    const string WeaponHand = "r_item";

    /// <summary>The root of any model answers to all names that end in "_root".</summary>
    public static int GetBoneIndex(int handle, nint record)
    {
        if (Database.Find(handle) is not { } mirror) return NoBone;
        var name = EffectNames.Of(((GetBoneIndexParam*)record)->name);
        var index = mirror.GetBoneIndex(name);
        // The full name is tried first, so a bone that is really called "f073_root" wins over the
        // plain "root".
        return index == NoBone && name.EndsWith("_root", StringComparison.Ordinal) ? mirror.GetBoneIndex("root") : index;
    }

    public static int GetBoneIndexBySuffix(int handle, nint record) =>
        Database.Find(handle)?.GetBoneIndexBySuffix(EffectNames.Of(((GetBoneIndexParam*)record)->name)) ?? NoBone;

    public static int GetBoneCoord(int handle, nint record)
    {
        if (Database.Find(handle) is not { } mirror) return 0;
        ref var point = ref *(GetBoneCoordParam*)record;
        // The offset must be converted before GetBoneCoord works with it, and the resulting
        // position afterwards. Both happen in the core's own record, so the core doesn't get its
        // offset back as it wrote it.
        point.offset.CorrectPositionForOrvel();
        if (!mirror.GetBoneCoord(ref point)) return 0;
        point.position.CorrectPositionForOrvel();
        return 1;
    }

    public static void GetBonePosition(int handle, nint record)
    {
        ref var bone = ref *(GetBonePositionParam*)record;
        // Only a position that the mirror has just supplied is converted; after a failure the
        // record is not turned round.
        if (Database.Find(handle)?.GetBonePosition(ref bone) == true) bone.position.CorrectPositionForOrvel();
    }

    public static void GetBoneMatrix(int handle, nint record)
    {
        if (Database.Find(handle) is not { actor: { } actor } mirror) return;
        // A monster that nobody sees is not animated, so its bones tell nothing new.
        if (mirror.GetObjType() == OrvelObjectType.PUBLIC_MONOBJ && (!actor.isRendererVisibleFLG || actor.isFarDistanceFLG)) return;

        ref var answer = ref *(GetBoneMatrixParam*)record;
        if (actor.GetBone(answer.boneIndex) is { } bone)
        {
            answer.position = bone.Position;
            // The matrix is filled in for WorldMatrix only; in another mode the core gets just the
            // position.
            if (answer.mode == GetBoneMatrixMode.WorldMatrix) answer.matrix = ToCore(bone.LocalToWorld);
        }
        answer.position.CorrectPositionForOrvel();
    }

    public static void SetBoneLocalRotation(int handle, nint record) =>
        Database.Find(handle)?.SetBoneLocalRotation(*(SetBoneLocalRotationParam*)record);

    public static void UpdateBoneLookAt(int handle, nint record)
    {
        var shared = (SharedParam*)record;
        // The flag is a request for one turn: it is cleared below once it has been taken, and the
        // core sets it again for the next. Without a mirror it stays set.
        if (Database.Find(handle) is not { } mirror || !shared->HasBitFlags(SharedParamFlagMask.IsLookAtFlagMask)) return;
        mirror.actor?.SetBoneRotationToLookAt(shared->m_lookAt, shared->m_charaGlobalChestRotation);
        shared->ResetBitFlag(SharedParamFlagMask.IsLookAtFlagMask);
    }

    /// <summary>Hangs an item on a bone of another object, and answers that bone.</summary>
    public static int Attach(int handle, nint record)
    {
        ref var hold = ref *(AttachParam*)record;
        if (Database.Find(handle) is not { } mirror || Database.Find(hold.parent) is not { } parent) return NoBone;
        var bone = ReadText(hold.name);
        // Only an item is hung on the parent. For an object without one nothing is attached, yet
        // the parent's bone index is still answered.
        mirror.item?.Attach(parent, bone, ref hold);
        return parent.GetBoneIndex(bone);
    }

    public static void Detach(int handle, nint record)
    {
        if (Database.Find(handle) is not { } mirror) return;
        ref var drop = ref *(DetachParam*)record;
        var parent = Database.Find(drop.parentHandle);
        mirror.Detach(parent, ref drop);
        // With a known parent the drop point is the place of its bone; without one it is whatever
        // Detach left in the record. Either is then converted for the core.
        if (parent is not null) drop.position = parent.GetBonePosition(drop.boneId);
        drop.position.CorrectPositionForOrvel();
    }

    /// <summary>Changes what a hand holds. Answers the instance id of the new weapon, or 0 for an empty hand.</summary>
    public static int LoadWeapon(int handle, nint record)
    {
        ref var request = ref *(LoadWeaponParam*)record;
        // Runs before the mirror is looked up, so the old weapon is released even when the object
        // has no mirror or the hand is to stay empty.
        Weapon.ReleaseWeapon(handle, request);
        if (Database.Find(handle) is not { } mirror) return 0;

        var weapon = request.modelId < 1 ? null : Weapon.CreateWeapon(request);
        if (weapon is not null)
        {
            var bone = FixedText.Read(request.boneName);
            weapon.Attach(handle, bone, enableDelayLoad: true);
            // Only the weapon hand reports its texture and command index. Other bones send a
            // texture of 0, a command index of 1 and type 1.
            if (bone == WeaponHand)
                CharacterMessages.NotificationEquipMessage(mirror, request.modelId, request.texId, request.itemId,
                    request.cmdIdx, typeId: 0);
            else
                CharacterMessages.NotificationEquipMessage(mirror, request.modelId, texId: 0, request.itemId, cmdIdx: 1, typeId: 1);
        }
        mirror.Get<ActorMirror>()?.Setup();
        return weapon?.GetQuendInstanceId() ?? 0;
    }

    /// <summary>The core multiplies columns where we multiply rows, in a world that is mirrored in x.</summary>
    internal static Matrix4x4 ToCore(Matrix4x4 matrix)
    {
        var mirrorX = Matrix4x4.CreateScale(-1, 1, 1);
        // Mirroring on both sides changes the sign of entries that join x with something else. A
        // shift of (2, 3, 4) in M41 to M43 becomes (-2, 3, 4), and the transpose moves it to M14,
        // M24 and M34.
        return Matrix4x4.Transpose(mirrorX * matrix * mirrorX);
    }
}
