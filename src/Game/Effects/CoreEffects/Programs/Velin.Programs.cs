/*
 * Runs the extra work that an item's progId asks for, once Velin has drawn the item by its type.
 * RunProgram picks a method by that id, and the methods read what the item left in s_drawEnv,
 * s_ctrlParamInfo and s_modelName, so they must run before the next item is read. Blur and mana
 * live as components on the effect's root node: made on first use, then updated on each call.
 * AppendObjectIntoSlowBubble is called separately and needs s_children already filled by the
 * drawing.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

// The few programs of the core that do more than draw their item.
unsafe partial class Velin
{
    void RunProgram()
    {
        switch (currentUpdateItem.progId)
        {
            case ProgId.progMiasma: DrawPppMiasma(); break;
            case ProgId.progChangeBGColor: DrawPppChangeBGColor(); break;
            // While CoolDownCounter is 1 or more this guard fails, and the item falls through to
            // no program at all.
            case ProgId.progScreenBreak when ScreenBreakCanvas.CoolDownCounter < 1: DrawPppScreenBreak(); break;
            case ProgId.progScreenBlur: DrawPppScreenBlur(); break;
            case ProgId.progADeformationScreen: DrawPppYmDeformationScreen(); break;
            case ProgId.progAMana: DrawPppYmMana(); break;
        }
    }

    void DrawPppChangeBGColor()
    {
        Color color = s_drawEnv.ambcol;
        // Only alpha is scaled, so an intensity of 0 gives alpha 0 while red, green and blue stay
        // as the core gave them.
        TakeBillboard("effect_ambient_color", SHADER_NAME_LIGHT_FILTER)
            .SetColor(VelinProperty.Color, color.WithAlpha(color.A * effectLightFilterIntensity));
    }

    void DrawPppYmDeformationScreen()
    {
        const float DegreesPerStep = 0.017453292f;
        if (currentUpdateItem.modelInfoPtr == 0) return;
        var uvMatrix = Matrix4x4.Identity;
        // Without a parameter record uvMatrix stays the identity, and the bump is applied with
        // unchanged coordinates.
        var param = (DeformationParam*)s_ctrlParamInfo.additionalParam;
        if (param != null)
        {
            var degrees = (param->angle == 0 ? 1 : param->angle) * DegreesPerStep;
            uvMatrix = Matrix4x4.CreateScale(param->scale, param->scale, 1) * Matrix4x4.CreateRotationZ(float.DegreesToRadians(degrees));
        }
        var material = TakeBillboard(s_modelName, SHADER_NAME_BUMP);
        material.SetColor(VelinProperty.Color, s_drawEnv.ambcol);
        material.SetTexture(ShaderProperty.MainTexture, GetTexture(GetModelTextureName(s_modelName)));
        ApplyBump(material, uvMatrix);
    }

    void DrawPppScreenBreak()
    {
        var control = (ScreenBreakControl*)s_ctrlParamInfo.ctrlDataPtr;
        // While a canvas is already created its data are left alone, so a repeated item does not
        // disturb a break in progress.
        if (control == null || ScreenBreakCanvas.Created || Current.MainCamera is not { } camera) return;
        ScreenBreakCanvas.UseData = true;
        var data = ScreenBreakCanvas.Data;
        data.cBreakMode = control->cBreakMode;
        data.fOffSet = 0;
        data.fLineSpeed = control->fLineSpeed;
        data.fLineAcc = control->fLineAcc;
        data.fGravity = control->fGravity;
        data.vWindow = control->vWindow;
        data.fWindowPower = control->fWindowPower;
        data.cRndRot = control->cRndRot;
        data.fPower = control->fPower;
        data.fRndPower = control->fRndPower;
        // Comes last, so that UseData and the values are set before any code of the new component
        // runs.
        camera.Owner.AddChild(ScreenBreakCanvas.NAME_GAME_OBJECT).Add<ScreenBreakCanvas>();
    }

    void DrawPppScreenBlur()
    {
        // InitByParam runs only when the component is missing; later items of the same effect go
        // straight to DrawUpdate.
        if (Effect.rootNodrel!.Get<PppScreenBlur>() is not { } blur)
        {
            blur = Effect.rootNodrel.Add<PppScreenBlur>();
            blur.InitByParam();
        }
        blur.DrawUpdate(this, s_ctrlParamInfo);
    }

    void DrawPppYmMana()
    {
        if (Effect.rootNodrel!.Get<PppYmMana>() is not { } water)
        {
            water = Effect.rootNodrel.Add<PppYmMana>();
            water.InitByParam(this, s_mng, s_ctrlParamInfo);
        }
        water.DrawUpdate(s_ctrlParamInfo, effectManaWaterSurfaceBumpScale, effectManaWaterColor);
    }

    /// <summary>The bubble of the slowed is drawn a second time, in a colour of its own.</summary>
    void AppendObjectIntoSlowBubble(ProgId progId)
    {
        if (s_mng is not { m_pdtID: 8, m_fpno: 5 } || progId != ProgId.progDrawShape || s_modelName != "j_tama1") return;
        // The clone is made from the first node this item drew; if nothing was drawn there is
        // nothing to copy.
        if (s_children is not [var source, ..]) return;
        var name = BuildObjectName(source.Name, OBJECT_NAME_SUFFIX_CLONE);
        if (!Effect.HasItem(name))
        {
            var renderer = CloneItem(source, name);
            renderer.Owner.Add<AutoDestroyMaterials>();
            renderer.OwnMaterials().FirstOrDefault()?.SetColor(VelinProperty.Color, debugSpriteColorForPdt8Fp5);
        }
        var place = source.Transform;
        // Done on each call, not only after cloning, so that the copy follows its source as it
        // moves.
        Effect.GetItem(name).Transform.SetLocal(place.LocalPosition, place.LocalRotation, place.LocalScale);
    }
}
