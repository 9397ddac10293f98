/*
 * Switches a model's materials to the shaders for fading or stone and back again. SetTranslucent
 * acts when the fade begins or ends, ShowStone in every frame; both go through SetShader, where
 * Switch picks the replacement by the name of the shader in use, and through SetBackupShader,
 * which has each RendererGroup restore its first shaders. Weapon and shield are taken along, each
 * through its own adapter. ChooseShaderSwitches sets the exceptions by model and scene.
 */
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Map;

namespace Velmor.Game.Actors;

// A model that fades or turns to stone is drawn with other shaders meanwhile.
partial class ObjectAdapter
{
    static readonly string[] ModelsThatStaySolid = ["m021", "n204", "f052"];

    /// <summary>Added to the core's alpha.</summary>
    [Setting] float addAlpha;

    /// <summary>From this alpha on the model is drawn solid.</summary>
    float alphaLimit = 0.95f;

    bool isShaderChangeActor = true;
    bool isSemiTranslucentShader;
    bool isSetBackUpShader = true;

    /// <summary>Whether <see cref="SetShader"/> gives the look of stone.</summary>
    public bool isStoneShader { get; set; }

    public bool isTranslucent { get; private set; }

    /// <summary>Gives the model and what it holds the shaders for fading, or those of stone.</summary>
    public void SetShader()
    {
        if (actor is null || ShaderManager.Instance is not { } shaders) return;
        foreach (var group in rendererGroups)
            foreach (var material in group.Materials) Switch(material, group, shaders);
        // Each arm's adapter chooses by its own isStoneShader and isSemiTranslucentShader, not by
        // the holder's.
        foreach (var arm in weaponRefs) arm.OrNull()?.ObjAdapter.SetShader();
    }

    public void SetBackupShader()
    {
        // With isSetBackUpShader off, the replaced shaders and queues stay, on the arms too.
        if (actor is null || !isSetBackUpShader) return;
        foreach (var group in rendererGroups) group.RestoreShaders();
        foreach (var arm in weaponRefs) arm.OrNull()?.ObjAdapter.SetBackupShader();
    }

    /// <summary>Told in every frame, so that stone also outlasts the end of a fade.</summary>
    /// <param name="isFaded">How the model is drawn otherwise.</param>
    internal void ShowStone(bool isStone, bool isFaded)
    {
        if (!isStone && !isStoneShader) return;
        // Set before SetShader, since BodyShader and SwitchFur read it.
        isStoneShader = isStone;
        // The first shaders must be back before a fade is applied again, because Switch goes by
        // the name of the present shader.
        if (!isStone) SetBackupShader();
        if (isStone || isFaded) SetShader();
    }

    void SetTranslucent(bool translucent)
    {
        // For models that stay solid isTranslucent is left alone too, so UpdateShadowRenderStatus
        // doesn't take their shadow for a fade.
        if (!isShaderChangeActor || translucent == isTranslucent) return;
        isTranslucent = translucent;
        if (translucent) SetShader();
        else SetBackupShader();
    }

    void Switch(Material material, RendererGroup group, ShaderManager shaders)
    {
        var shader = material.Shader;
        if (shader.Contains("CharacterBaseShader_Phong")) material.Shader = BodyShader(shaders);
        else if (shader.Contains("CharacterBaseShader_SemiTransparent")) return;
        else if (shader.Contains("AlphaFurShader")) SwitchFur(material, group, shaders);
        else if (shader.Contains("AlphaShaderDecal")) material.Shader = shaders.characterAlphaShaderHalfToneDepthStencil;
        else if (shader.Contains("AlphaShaderAura")) material.Shader = shaders.characterAlphaShaderAuraStencil;
        else World.Log.Info($"切り替えシェーダーに対応していないタイプです。shader: {shader}");
    }

    string BodyShader(ShaderManager shaders)
    {
        // The order is the precedence: the event camera outranks stone, and stone outranks the
        // choice between the two fading shaders.
        if (CameraProxy.EventCameraFLG) return shaders.characterBaseSemiTranslucentShader;
        if (isStoneShader) return shaders.characterBaseStoneShader;
        return isSemiTranslucentShader ? shaders.characterBaseSemiTranslucentShader : shaders.characterBaseTranslucentShader;
    }

    void SwitchFur(Material material, RendererGroup group, ShaderManager shaders)
    {
        if (CameraProxy.EventCameraFLG)
        {
            // During an event fur keeps its shader and is only moved back in the drawing order.
            group.DrawLate(material);
            return;
        }
        // The queue is noted before the shader changes; RestoreShaders puts it back after the
        // first shader.
        if (isStoneShader) group.RememberQueue(material);
        material.Shader = isStoneShader ? shaders.characterBaseStoneShader : shaders.characterFurShaderHalfTone;
    }

    void ChooseShaderSwitches()
    {
        // A part of the name is enough, so "m021(Clone)" stays solid as well.
        isShaderChangeActor = !ModelsThatStaySolid.Any(name.Contains);
        var scene = World.ActiveScene.Name;
        if (scene == "stg012map000")
        {
            isSemiTranslucentShader = true;
            // SetBackupShader does nothing from here on, so a model that has faded in this scene
            // keeps the fading shaders.
            isSetBackUpShader = false;
            alphaLimit = 1;
        }
        else if (scene is "stg026map000" or "stg044map000" && CameraProxy.EventCameraFLG && name.Contains("m029"))
        {
            // The event camera and "m029" are required in both scenes, since the two scene names
            // form one pattern.
            isSemiTranslucentShader = true;
        }
    }
}
