/*
 * Draws the core's effect items frame by frame. SetCameraMatrix and ClearUpdateFlags prepare the
 * frame, UpdateEffectOneItem is called for each item, and HideNoneUpdatedObjects closes it. For an
 * item, ReadItem fills the shared s_ fields, then Draw works out colour and depth, draws by type
 * and runs the program. These fields describe one item at a time, so items cannot be handled in
 * parallel.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using static Velmor.Game.Effects.EffectProxy;

namespace Velmor.Game.Effects;

// One frame: each item of the core is read, drawn by its type and handed to its program; what no item touched is hidden.
unsafe partial class Velin
{
    /// <summary>An item of this model is not drawn: it only brings the colours of the miasma's filter.</summary>
    const string MiasmaSphere = "neo_syouki_sphere32_8";

    /// <summary>The nodes that the current item has drawn.</summary>
    readonly List<SceneObject> s_children = new(64);

    EffectUpdateItem currentUpdateItem;
    VelinEffect? currentEffect;

    /// <summary>It stays in force for items that bring no record.</summary>
    progMngSt s_mng;
    /// <summary>
    /// Renewed for each item that is read, with defaults if the item brings none, unlike s_mng.
    /// </summary>
    DrawEnv s_drawEnv;
    string s_modelName = "";
    DrawType s_drawType;
    CtrlParamInfo s_ctrlParamInfo;
    Matrix4x4 offsetCameraToWorld;
    Vector3 cameraForward = Vector3.UnitZ;
    int renderQueueOffset;

    public Matrix4x4 GcCameraMatrix { get; private set; } = Matrix4x4.Identity;

    /// <summary>From the space of the core's camera to the scene's.</summary>
    public Matrix4x4 GcCameraToWorldMatrix { get; private set; } = Matrix4x4.Identity;

    /// <summary>
    /// Flips X, as the core and the scene run that axis in opposite directions.
    /// </summary>
    static Matrix4x4 MirrorX => Matrix4x4.CreateScale(-1, 1, 1);

    /// <summary>The runtime shows nearly all effects; of most items only the places count then.</summary>
    static bool RuntimeDraws => OrvelEngine.EffectType == EffectType.Flurrin;

    VelinEffect Effect => currentEffect ?? throw new InvalidOperationException("No item is being drawn");

    /// <summary>
    /// "and" binds before "or", so this takes 2 to 12, 16 and 111, but not 13.
    /// </summary>
    bool IsSpellRing => s_mng is { m_pdtID: 2, m_fpno: >= 2 and <= 12 or 16 or 111 };

    bool IsRenderersOwn => s_mng is { m_pdtID: 1, m_fpno: 9 or >= 29 and <= 32 };

    bool IsFirstEffect => s_mng is { pdtno: 0, m_fpno: 0 };

    bool RunsPrograms => !RuntimeDraws || IsFirstEffect || IsRenderersOwn;

    /// <summary>
    /// One part of an effect may be wanted and the rest not: for effect 1 with m_fpno 67 only
    /// pdataNo 2 is drawn, and with 70 none.
    /// </summary>
    bool IsWantedBesideRuntime => (s_mng.m_pdtID, s_mng.m_fpno, currentUpdateItem.pdataNo) switch
    {
        (1, 65, 5) or (1, >= 66 and <= 83 and not 70, 2) => true,
        (2, _, 2) => IsSpellRing,
        _ => IsRenderersOwn,
    };

    public void SetCameraMatrix(nint record, int offset)
    {
        GcCameraMatrix = *(Mtx*)(record + offset);
        // Vectors are rows, so the mirror acts after the inverse. A matrix without an inverse
        // gives all zeros and not the one of an earlier frame.
        GcCameraToWorldMatrix = Matrix4x4.Invert(GcCameraMatrix, out var inverse) ? inverse * MirrorX : default;
        cameraForward = Current.MainCamera?.Transform.Forward ?? Vector3.UnitZ;
    }

    /// <summary>
    /// Belongs before the first item of a frame; otherwise items drawn in the last frame would
    /// still count as updated and stay visible.
    /// </summary>
    public void ClearUpdateFlags()
    {
        foreach (var effect in EffectDictionary.Values) effect.ClearUpdateFlags();
    }

    /// <summary>Answers the offset of the next item, whatever becomes of this one.</summary>
    public int UpdateEffectOneItem(nint items, int offset)
    {
        currentUpdateItem = *(EffectUpdateItem*)(items + offset);
        // ReadItem comes last in the condition, so an item without a known effect or root node
        // changes neither s_drawEnv nor s_mng.
        if (EffectDictionary.GetValueOrDefault(currentUpdateItem.particleNo) is { rootNodrel: not null } effect && ReadItem())
        {
            // Draw may set or multiply these two. Putting them back, even after an exception,
            // keeps the change to one item; otherwise a factor of 2 would be 4 at the next.
            var amplification = (colorAmplify, alphaAmplify);
            try
            {
                Draw(effect);
            }
            catch (Exception e)
            {
                // A failing item is only logged, so the remaining items of the frame still get
                // their turn.
                World.Log.Warning($"{e.Message}\n{e.StackTrace}");
            }
            (colorAmplify, alphaAmplify) = amplification;
        }
        return offset + sizeof(EffectUpdateItem);
    }

    /// <summary>
    /// Belongs after the last item; called earlier, it would hide items whose turn has yet to come.
    /// </summary>
    public void HideNoneUpdatedObjects()
    {
        foreach (var effect in EffectDictionary.Values)
        {
            foreach (var (name, _) in effect.itemDictionary)
                if (!effect.IsUpdated(name)) effect.HideItem(name);
        }
    }

    static int QueueOffsetOf(int sortMode) => sortMode switch
    {
        1 or 4 => -1,
        2 or 5 or 6 or 7 => 1,
        _ => 0,
    };

    /// <summary>False when there is nothing to draw of it.</summary>
    bool ReadItem()
    {
        var model = (ModelInfo*)currentUpdateItem.modelInfoPtr;
        s_modelName = model == null ? "" : EffectNames.Of(model->name);
        s_drawType = model == null ? DrawType.NONE : model->type;
        // Cleared for each item, so that a program cannot pick up the control data of the one
        // before.
        s_ctrlParamInfo = default;

        if (currentUpdateItem.drawEnvPtr == 0) s_drawEnv.Init();
        else s_drawEnv.ParseFrom(currentUpdateItem.drawEnvPtr);
        // Returns before the effect's record is read, so s_mng still holds that of an earlier
        // item.
        if (currentUpdateItem.drawEnvPtr != 0 && s_modelName == MiasmaSphere)
        {
            VelinSpiritAreaEffectFilterController.Instance?.SetDrawEnv(s_drawEnv);
            return false;
        }
        // Must come before the last line, as IsWantedBesideRuntime judges by s_mng.
        if (currentUpdateItem.pmng != 0) s_mng.ParseFrom(currentUpdateItem.pmng);
        return !RuntimeDraws || IsWantedBesideRuntime;
    }

    void Draw(VelinEffect effect)
    {
        currentEffect = effect;
        if (!RuntimeDraws || IsSpellRing) ChangeTargetRingColor?.UpdateInfoIfNeed(s_mng);
        SetModelNameSuffix();
        // AppendObjectIntoSlowBubble takes the first child as its source, so nodes of the previous
        // item must be gone.
        s_children.Clear();
        renderQueueOffset = QueueOffsetOf(s_mng.sortmode);
        // Later parts of an effect are moved along the camera's view by their number: pdataNo 3
        // adds three times drawOrderToZ.
        var depth = zSortOffsetToZ * s_mng.zsort_offset + drawOrderToZ * currentUpdateItem.pdataNo;
        // The shift is multiplied last because cameraForward is a direction in the scene, not in
        // the camera's space.
        offsetCameraToWorld = GcCameraToWorldMatrix * Matrix4x4.CreateTranslation(cameraForward * depth);

        // Runs before the drawing, which uses the amplification and tex_mode that it may change.
        var color = RunsPrograms ? ApplyProgramColors() : ByteColor.white;
        if (!RuntimeDraws) AdjustByEffect();
        DrawByType(color);
        if (!RunsPrograms) return;
        // Follows DrawByType, which fills s_ctrlParamInfo and s_children for the programs and the
        // slow bubble.
        RunProgram();
        AppendObjectIntoSlowBubble(currentUpdateItem.progId);
    }

    /// <summary>Answers the colour of the item.</summary>
    ByteColor ApplyProgramColors()
    {
        switch (currentUpdateItem.progId)
        {
            case ProgId.progAMiasma:
                colorAmplify = miasmaFogColorAmplify;
                alphaAmplify = miasmaFogAlphaAmplify;
                // Only alpha carries the intensity: 0.5 gives 127.
                return ByteColor.white with { a = (byte)(miasmaFogIntensity * 255) };
            case ProgId.progATracer or ProgId.progAMelt or ProgId.progATracer2:
                if (GetTextureFormat(GetModelTextureName(s_modelName)) is TextureFormatQARN.FORMAT_P8 or TextureFormatQARN.FORMAT_P4)
                    s_drawEnv.tex_mode = 0;
                return ByteColor.white;
            case ProgId.progMiasma: return s_drawEnv.ambcol;
            default: return ByteColor.white;
        }
    }

    void AdjustByEffect()
    {
        if (s_mng is { m_pdtID: 6, m_fpno: 1 }) renderQueueOffset++;
        if (s_mng is not { m_pdtID: 1, m_fpno: 65 }) return;
        colorAmplify *= debugPotOnGroundColorScale;
        // Both factors apply to this model, as it has already been scaled by the line above.
        if (s_modelName.StartsWithCustom("j_frea1")) colorAmplify *= debugPotOnGroundColorScaleJFrea1;
    }

    void DrawByType(ByteColor color)
    {
        // Shapes and any-models take the item's colour, usually white, in place of the core's.
        // Other types keep ambcol, which programs such as progChangeBGColor read afterwards.
        if (s_drawType is DrawType.SHAPE or DrawType.ANYMODEL) s_drawEnv.ambcol = color;
        switch (s_drawType)
        {
            case DrawType.NONE: break;
            case DrawType.MESH: UpdateSimpleMeshFromInfo(); break;
            // Must stand before the plain SHAPE case, which would otherwise take these too.
            case DrawType.SHAPE when s_drawEnv.blend_mode == DrawEnv.SeveralBlendModes: UpdateMultiBlendModeShapesFromInfo(); break;
            case DrawType.SHAPE: UpdateShapesFromInfo(); break;
            case DrawType.ANYMODEL: UpdateAnyModelFromInfo(); break;
            case DrawType.MORPH: UpdateMorphMeshFromInfo(); break;
            case DrawType.LIGHT: UpdateLightFromInfo(); break;
            case DrawType.CTRL_PARAM: UpdateCtrlParamInfo(); break;
            default: World.Log.Warning($"未実装のエフェクト描画: ({(int)currentUpdateItem.progId}) {currentUpdateItem.progId}"); break;
        }
    }

    /// <summary>The model information of the current item.</summary>
    ref readonly T Info<T>() where T : unmanaged => ref *(T*)currentUpdateItem.modelInfoPtr;

    /// <summary>
    /// Draws nothing; it copies the record for the program that runs next.
    /// </summary>
    void UpdateCtrlParamInfo() => s_ctrlParamInfo = Info<CtrlParamInfo>();
}
