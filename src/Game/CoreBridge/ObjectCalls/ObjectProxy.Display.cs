/*
 * Changes how an object appears and what accompanies it, from parts, textures and layers to names,
 * rings, hints and voices. The calls look up the mirror by handle and forward the core's
 * arguments, reading records as the struct of the call and nonzero ints as true. Where there is no
 * mirror nothing is changed, and some calls log a warning. The combination hints go straight to
 * the interface instead, and pictures are left to ObjectPicture.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.CoreBridge;

// How objects look and sound, and what is shown with them.
unsafe partial class ObjectProxy
{
    /// <summary>
    /// Counted in UTF-16 units of the decoded text, not in the core's UTF-8 bytes; a suffix of
    /// exactly 101 still passes.
    /// </summary>
    const int LongestSuffix = 101;
    const int TouchBox = 0;

    public static void SetDispPartsFlag(int handle, int flags) => Database.Find(handle)?.SetDispPartsFlag(flags);

    public static void ChangeTexture(int handle, nint record)
    {
        var texture = (ChangeTextureParam*)record;
        Database.Find(handle)?.ChangeTexture((CharacterFactory.ModelType)texture->type, texture->characterId, texture->textureId);
    }

    public static void SetNodeActive(int handle, nint record) => Database.Find(handle)?.SetNodeActive(*(SetNodeActiveParam*)record);

    public static void ChangeCullingMode(int handle, int animatorCullingMode, int updateOffscreenFlag) =>
        Database.Find(handle)?.ChangeCullingMode(animatorCullingMode, updateOffscreenFlag != 0);

    public static void SetUserControlFlag(int handle, int arg)
    {
        // The warning carries the script's back trace, so that the call that missed its object can
        // be found.
        if (Database.Find(handle) is { } mirror) mirror.SetUserControlFlag(arg != 0);
        else Current.Log.Warning($"[UserControl] actor not found 0x{handle:X8}, {arg}, call: {DebugProxy.GetOrvelScriptBackTrace()}");
    }

    public static void SetObjectLayer(int handle, nint record)
    {
        var wanted = (SetObjectLayerParam*)record;
        Database.Find(handle)?.Owner.SetLayer(wanted->layer, wanted->recursive != 0);
    }

    public static void AppendSuffix(int handle, nint text)
    {
        if (Database.Find(handle) is not { } mirror) return;
        var suffix = ReadText(text);
        // A suffix that is too long is dropped whole, not cut. Others add to the present name, so
        // "a" and then "b" leave it ending in "ab".
        if (suffix.Length > LongestSuffix) Current.Log.Warning("文字列が長すぎます");
        else mirror.name += suffix;
    }

    /// <summary>Lets the player touch an object on the world map.</summary>
    public static void AddTouchCollider(int handle, int type)
    {
        if (type != TouchBox || Database.Find(handle)?.Owner is not { } model) return;
        // Inactive renderers count too, so a hidden model can also get its box. Without a renderer
        // there is nothing to measure, and the object keeps its layer.
        if (model.GetInChildren<Renderer>(includeInactive: true) is not { } renderer) return;
        model.SetLayer(WorldmapTouchObjectManager.Layer, true);
        var box = model.Add<BoxCollider>();
        // The box is measured in the model's own space, so the world bounds are brought there
        // first: bounds 4 wide on a model scaled by 2 give a box 2 wide.
        box.Fit(renderer.WorldBounds.Transformed(model.Transform.WorldToLocal));
        OrvelEngine.AddTouchCollider(box);
    }

    public static void InitObjRenderTexture(int handle, nint record)
    {
        if (Database.Find(handle) is { } mirror) ObjectPicture.Begin(mirror, *(InitObjRenderTextureParam*)record);
    }

    public static void SetObjRenderTexture(int handle, nint record)
    {
        if (Database.Find(handle) is { } mirror) ObjectPicture.Draw(mirror, *(SetObjRenderTextureParam*)record);
        else Current.Log.Warning("SetObjRenderTexture: target object not found");
    }

    /// <summary>Writes the name of somebody in a memory over the object, unless that is behind the camera.</summary>
    public static void DrawOmoideName(int handle, int npcId)
    {
        // The tests run in order, so only the first thing missing is reported. A W of 0 or less
        // draws nothing and logs nothing.
        if (Database.Find(handle) is not { } mirror) Current.Log.Warning("DrawOmoideName: target object not found");
        else if (mirror.actor is not { } actor) Current.Log.Warning("DrawOmoideName: Actor component is not found.");
        else if (mirror.GetClipScreenCoordW() > 0) actor.DrawOmoideNameId(npcId, mirror.ClipCoord);
    }

    public static void SetTargetRing(int handle, nint record)
    {
        // This is a copy, so converting the target position leaves the core's record as it was.
        var ring = *(SetTargetRingParam*)record;
        ring.m_targetPos.CorrectPositionForOrvel();
        Database.Find(handle)?.SetTargetRing(ring);
    }

    public static void ShowCombinationHint(int handle, nint record)
    {
        // The hint is tied to the player's own target ring, so without the interface or that ring
        // none is set.
        if (UIController.instance is not null && EffectsController.Instance?.OwnTargetRing is { } ring)
            UIController.HintChart?.SetCombinationHint(record, ring);
    }

    /// <summary>
    /// The handle is passed on without a lookup, so a hint can be taken down even after its object
    /// has lost its mirror.
    /// </summary>
    public static void HideCombinationHint(int handle, int iCancelFLG) => UIController.HintChart?.HideCombinationHint(iCancelFLG, handle);

    public static void PlayPcVoice(int handle, int no) => Database.Find(handle)?.battleVoice.PlayVoice(no);

    public static void SetBattleVoiceStatus(int handle, nint record) =>
        Database.Find(handle)?.UpdateBattleVoiceStat(*(BattleVoiceStatusParam*)record);

    public static void OnGhostWorkMesModeChanged(int handle, int mesMode) => Database.Find(handle)?.OnGhostWorkMesModeChanged(mesMode);
}
