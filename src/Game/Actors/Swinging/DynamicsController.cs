/*
 * Runs one DynamicsState for each swinging bone found at or below the owner's first child.
 * OnStarted collects them; after that OnLateFrame saves their local poses and swings them, and
 * OnFrame or OnDisabled puts the saved poses back, with isSwung telling whether there is anything
 * to restore. A reset is only a request: isDynaInit waits for the next UpdateDynamics, which hands
 * it to the bones and then clears it.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Actors;

/// <summary>
/// Lets hair, cloth and tails swing behind the motion. The swing is laid over the finished pose late in each frame, and taken
/// off again before the next pose is made.
/// </summary>
public sealed partial class DynamicsController : Component
{
    readonly List<DynamicsState> dynamicsStates = [];
    Vector3 m_vExReset_Rot;
    Vector3 dynaVector;
    bool isDynaInit;
    bool isPause;
    bool isRenderVisible;
    bool isSwung;
    DynamicAnimationController? dynAnimation;
    Action<bool, bool>? pauseListener;
    string currentClipName = "";
    InterpolatingConditionAsset.ClipInterpolatingCondition? currentClipInterpolatingCondition;

    [Setting] public DynamicsAsset? dynAsset { get; set; }

    [Setting] InterpolatingConditionAsset? ipcAsset { get; set; }

    public void SetIpcAsset(InterpolatingConditionAsset? asset) => ipcAsset = asset;

    public InterpolatingConditionAsset? GetIpcAsset() => ipcAsset;

    /// <summary>The wind.</summary>
    public void SetDynaVector(float x, float y, float z) => dynaVector = new(x, y, z);

    /// <summary>Begins anew from the next pose, so that nothing whips after a jump of position.</summary>
    public void ResetDynamics() => isDynaInit = true;

    /// <summary>What is neither seen nor near doesn't swing.</summary>
    public void SetRenderViewFlg(bool bFlg)
    {
        // While hidden, the tips stay where they last were in the world, so coming into view
        // starts them anew; repeated calls with true don't.
        if (bFlg && !isRenderVisible) isDynaInit = true;
        isRenderVisible = bFlg;
    }

    /// <summary>The degrees at which the channels rest that a clip doesn't drive.</summary>
    public void SetResetDynExParam(float fX, float fY, float fZ) => m_vExReset_Rot = new(fX, fY, fZ);

    /// <summary>
    /// Only a pause in single play holds the swing; each bone then keeps its last stored turn, laid
    /// over the current pose.
    /// </summary>
    public void OnPaused(bool state, bool singlePlay) => isPause = state && singlePlay;

    protected override void OnStarted()
    {
        isDynaInit = true;
        // The delegate is kept because OnDestroyed must hand back the same one. Without an engine
        // instance the assignment is skipped too, and there is nothing to unregister.
        if (CreateDynamics()) OrvelEngine.Instance?.RegisterOnPauseCallback(pauseListener = OnPaused);
    }

    protected override void OnFrame() => RestorePose();

    protected override void OnLateFrame()
    {
        if (!isRenderVisible) return;
        // Must come before UpdateDynamics, because ResetUndriven can overwrite position and scale
        // as well as rotation.
        foreach (var state in dynamicsStates) state.Backup();
        isSwung = true;
        UpdateDynamics();
    }

    protected override void OnDisabled() => RestorePose();

    protected override void OnDestroyed()
    {
        if (pauseListener is not null) OrvelEngine.Instance?.UnregisterOnPauseCallback(pauseListener);
    }

    bool CreateDynamics()
    {
        if (dynAsset is null)
        {
            Enabled = false;
            Destroy();
            return false;
        }
        if (Owner.Children.Count > 0) AddStates(Owner.Children[0], dynAsset);
        dynAnimation = Owner.GetInChildren<DynamicAnimationController>(includeInactive: true)
            ?? Owner.GetInParents<DynamicAnimationController>();
        return dynAnimation is not null;
    }

    void AddStates(SceneObject node, DynamicsAsset asset)
    {
        // A bone without a reference, or with a dataIndex outside dynamicsData, doesn't swing, but
        // its children are still searched.
        if (Array.Find(asset.boneReferences, bone => bone.boneName == node.Name) is { } reference
            && asset.dynamicsData.ElementAtOrDefault(reference.dataIndex) is { } data)
            dynamicsStates.Add(new DynamicsState(node.Transform, data, reference.boneLength));
        // Parents enter the list before their children, so a child's swing reads its root after
        // the parent has turned.
        foreach (var child in node.Children) AddStates(child, asset);
    }

    void RestorePose()
    {
        if (!isSwung) return;
        foreach (var state in dynamicsStates) state.Restore();
        isSwung = false;
    }

    void UpdateDynamics()
    {
        var clipName = dynAnimation?.GetCurrentAnimationClip()?.Name ?? "";
        if (clipName != currentClipName)
        {
            currentClipName = clipName;
            currentClipInterpolatingCondition = clipName.Length > 0 ? ipcAsset?.SearchClipCondition(clipName) : null;
        }
        foreach (var state in dynamicsStates)
        {
            // The rest values must be in place first, since Update swings around the rotation it
            // finds.
            currentClipInterpolatingCondition?.SearchCondition(state.Bone.Owner.Name)?.ResetUndriven(state.Bone, m_vExReset_Rot);
            state.Update(dynaVector, isDynaInit, isPause);
        }
        isDynaInit = false;
    }
}
