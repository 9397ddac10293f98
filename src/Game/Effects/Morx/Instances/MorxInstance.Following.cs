using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Map;

namespace Velmor.Game.Effects;

// In every frame the effect follows the core's records of it, and ends with them.
partial class MorxInstance
{
    /// <summary>The frames between the end of playback and what follows from it.</summary>
    [Setting] public int endWaitIntervalFrame;
    [Setting] public bool ignoreBindActorAlphaRatio;
    [Setting] public float alphaRatioPowerFactor = 1;

    /// <summary>Placement and core may move the effect.</summary>
    [Setting] public bool isTransformUpdate = true;

    /// <summary>The effect stays shown when the core says that it is not drawn.</summary>
    [Setting] public bool IgnoreVelinIsDraw;
    [Setting] public eTimeUpdateMode timeUpdateMode;

    /// <summary>The effect begins anew until it is ended by its trigger.</summary>
    [Setting] public bool ForceNonStop;

    int endWaitFrameCounter;

    /// <summary>Once the renderer's effect has ended, the same object may stand for another.</summary>
    int targetLife;
    bool isUpdate;
    bool isInVain;

    public List<EffectProxy.progMngSt> progMngStList { get; } = new(capacity: 1);

    /// <summary>The number under which the client's own renderer knows the same effect of the core.</summary>
    public int tinaParticleNo { get; set; } = NoParticle;

    /// <summary>The renderer's effect on which this one stands.</summary>
    public VelinEffect? targetVelinEffect
    {
        get => field?.Lives == targetLife ? field : null;
        private set
        {
            field = value;
            targetLife = value?.Lives ?? 0;
        }
    }

    public Actor? bindTargetActor { get => field.OrNull(); set; }

    /// <summary>On two large maps the effects of far and unseen actors are left as they are.</summary>
    bool IsFarAway => bindTargetActor is { isRendererVisibleFLG: false, isFarDistanceFLG: true }
        && OrvelEngine.Instance?.GetNowStageNo() is 31 or 24 && !CameraProxy.EventCameraFLG;

    bool LastsThroughTutorial =>
        name.StartsWith("wisp_other_000", StringComparison.Ordinal) && OrvelEngine.Instance?.GetCurrentScriptName() == "tutorial_0";

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (IsFarAway) return;
        PlaySpeed = timeUpdateMode == eTimeUpdateMode.FixedTime || World.Clock.Delta != 0 ? 1 : 0;
        if (!isUpdate) return;
        if (isInVain || !IsPlaying()) EndOrRestart();
        else if (effectType == EffectType.Battle && progMngStList.Count == 0) EndWithoutRecord();
        else if (FollowRecords()) AskCamera();
    }

    /// <summary>Looks for the renderer's ring of the same number, for each ring among the records.</summary>
    public void ScanTargetVelinEffect()
    {
        foreach (var ring in progMngStList.Where(record => record.IsTargetRing))
        {
            targetVelinEffect = Velin.Instance?.EffectDictionary.Values.FirstOrDefault(effect =>
                effect.progMngSt.m_pdtID == ring.m_pdtID && effect.progMngSt.m_fpno == ring.m_fpno && effect.rootNodrel.Exists())
                ?? targetVelinEffect;
        }
    }

    /// <summary>Counts a frame of the wait at the end; false once it is over.</summary>
    bool WaitsAtEnd()
    {
        if (endWaitFrameCounter >= endWaitIntervalFrame) return false;
        endWaitFrameCounter++;
        return true;
    }

    void EndOrRestart()
    {
        if (WaitsAtEnd()) return;
        endWaitFrameCounter = 0;
        if (!ForceNonStop || IsKickedTrigger(EndTrigger))
        {
            CacheOrDelete();
            return;
        }
        var wasStarted = IsKickedTrigger(StartTrigger);
        Play();
        if (wasStarted) KickTrigger(StartTrigger);
    }

    void EndWithoutRecord()
    {
        if (LastsThroughTutorial || IsKickedTrigger(EndTrigger) || WaitsAtEnd()) return;
        endWaitFrameCounter = 0;
        CacheOrDelete();
    }

    /// <summary>False when something has ended.</summary>
    bool FollowRecords()
    {
        for (var i = 0; i < progMngStList.Count; i++)
        {
            var record = progMngStList[i];
            if (record.IsNullPointer)
            {
                progMngStList.RemoveAt(i);
                if (IsKickedTrigger(EndTrigger)) continue;
                if (!WaitsAtEnd()) CacheOrDelete();
                return false;
            }
            var target = targetVelinEffect is { progMngSt.IsNullPointer: false } ? targetVelinEffect : null;
            if (record.IsReused || record.IsTargetRing && target is null)
            {
                KickTrigger(EndTrigger);
                progMngStList.Clear();
                return false;
            }
            if (target is not null && !StandOn(target, record.m_fpno)) return PlayOut(i);
            if (target is null && effectType == EffectType.Battle) Follow(record);

            var isDrawn = record.IsDraw || IgnoreVelinIsDraw;
            if (isDrawn != IsShow) SetShow(isDrawn);
            if (record.PartLoopf && record.PartLoopEndf || record.SelfDeadf || record.PartDeadf) return PlayOut(i);
        }
        return true;

        bool PlayOut(int index)
        {
            KickTrigger(EndTrigger);
            progMngStList.RemoveAt(index);
            return false;
        }
    }

    void Follow(EffectProxy.progMngSt record)
    {
        if (record.IsBound && bindTargetActor is { } actor && !ignoreBindActorAlphaRatio)
            Opacity = MathF.Pow(actor.AlphaRatio, alphaRatioPowerFactor);
        if (!isTransformUpdate) return;

        var rotation = Rotations.FromEuler(OrZero(record.ParAng));
        if (record.BindMode is Velin.BindMode.MAP_2 or Velin.BindMode.CHAR_2)
        {
            Transform.Position = (Owner.Parent?.Transform.Position ?? Vector3.Zero) + record.ParLoc;
            Transform.LocalRotation = Quaternion.Identity;
        }
        else if (record.IsBound)
        {
            Transform.SetLocal(record.ParLoc, rotation);
        }
        else if (record is { bind_mode: 0 } and not { m_pdtID: 0, m_fpno: 2 })
        {
            Transform.Position = record.ParLoc;
            Transform.Rotation = record is { m_pdtID: 1, m_fpno: 70 } ? Quaternion.Identity : rotation;
        }
    }

    /// <summary>False when the renderer's effect has lost its object.</summary>
    bool StandOn(VelinEffect target, int number)
    {
        if (target.rootNodrel.OrNull() is not { } root) return false;
        var isSecond = target.progMngSt.m_fpno is 65 or >= 75 and <= 78 && OrvelEngine.EffectType != CoreBridge.EffectType.Flurrin;
        var index = isSecond ? 1 : 0;
        if (index >= root.Children.Count) return true;

        var node = root.Children[index];
        if (number is < 66 or > 69)
        {
            Transform.Position = node.Transform.Position;
            var turn = number is 65 or >= 71 and <= 83 ? new Vector3(90, 0, 0) : new Vector3(0, 180, 0);
            Transform.Rotation = node.Transform.Rotation * Rotations.FromEuler(turn);
        }
        else if (Owner.Parent != node)
        {
            root.Active = true;
            Owner.SetParent(node);
            Transform.SetLocal(Vector3.Zero, Rotations.FromEuler(new Vector3(180, 0, -180)));
        }
        return true;
    }

    void AskCamera()
    {
        if (DrawLayer == MorxSystem.DrawLayerSnapshot) MorxCameraRT.MainCameraAttachedInstance?.SetNeedsDrawColorSnapshotEffects(true);
        if (DrawLayer == MorxSystem.DrawLayerAfterOpaque) MorxCameraRT.MainCameraAttachedInstance?.SetNeedsBeforeTransparentLayer();
    }
}
