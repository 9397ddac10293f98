/*
 * Passes the core's requests about clips on to the mirror of the object that a handle names.
 * Records arrive as raw addresses and are read as the parameter struct of the call, so the core
 * must pass the matching record. Without a mirror the commands do nothing and the queries answer
 * 0.
 */
using System.Globalization;
using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

// The clips of objects.
unsafe partial class ObjectProxy
{
    public static void LoadAnim(int handle, nint record)
    {
        var request = (LoadAnimParam*)record;
        var (clip, model) = SplitClipPath(FixedText.Read(request->name), request->modelNumber);
        Database.Find(handle)?.LoadAnimation(request->index, clip, request->type, model, request->flag);
    }

    public static void SetAnimSlot(int handle, nint record)
    {
        var binding = (SetAnimParam*)record;
        Database.Find(handle)?.SetAnimation(binding->bufferId, binding->slotId);
    }

    /// <summary>
    /// The record goes by reference into the core's memory, so whatever the mirror changes in it is
    /// seen there.
    /// </summary>
    public static int StartAnimation(int handle, nint record) =>
        Database.Find(handle)?.StartAnimation(ref *(StartAnimationParam*)record) ?? 0;

    public static void SetAnimationSpeed(int handle, float speed) => Database.Find(handle)?.SetAnimationSpeed(speed);

    public static void SetAnimationLoopInterp(int handle, int frame) => Database.Find(handle)?.SetAnimationLoopInterp(frame);

    public static void AddAnimPoint(int handle, nint record) => Database.Find(handle)?.AddAnimPoint(*(AddAnimPointParam*)record);

    public static void ResetAnimPoint(int handle, nint record) => Database.Find(handle)?.ResetAnimPoint(*(ResetAnimPointParam*)record);

    public static int GetAnimationTotalFrame(int handle) => Database.Find(handle)?.GetAnimationTotalFrame() ?? 0;

    public static int GetAnimationCurrentFrame(int handle) => Database.Find(handle)?.GetAnimationCurrentFrame() ?? 0;

    public static int IsSkyvoParasiteAnimeFinish(int handle) => Database.Find(handle)?.IsSkyvoParasiteAnimeFinish() ?? 0;

    public static int IsLoopAnim(int handle, nint record) => Database.Find(handle)?.IsLoopAnim(*(IsLoopAnimParam*)record) ?? 0;

    public static void SetTexAnim(int handle, nint name) => Database.Find(handle)?.SetTexAnim(ReadText(name));

    /// <summary>A path such as "c012/m34/walk" borrows the clip of model 34.</summary>
    internal static (string Clip, int Model) SplitClipPath(string path, int model)
    {
        var parts = path.Split('/');
        // Takes the number from the part before the last, without its first character, so
        // "c012/walk" gives model 12. A path of one part, or digits that don't parse, leaves the
        // caller's model in place.
        if (parts is [.., [_, .. var digits], _] && int.TryParse(digits, CultureInfo.InvariantCulture, out var borrowed)) model = borrowed;
        return (parts[^1], model);
    }
}
