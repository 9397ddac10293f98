using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>Shows somebody in a picture of his own for some frames; the client draws it anew with every call.</summary>
sealed class Portrait(Reference who, int frames) : Statement
{
    /// <summary>Where the world's cameras see people; the picture's camera has a layer of its own.</summary>
    const int PeoplesLayer = 15;

    /// <summary>The camera looks at the origin, so the figure is lowered until its face is there.</summary>
    static readonly Vector3 Feet = new(0, -13, 0);

    static readonly Vector3 Eye = new(0, 3, 34);
    static readonly Quaternion FacingEye = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(165));

    public override bool Run(Routine routine)
    {
        var client = routine.Core.Client;
        if (routine.Core.World.Find(who.Placement) is not { } body) return true;
        if (routine.Frame == 0)
        {
            var picture = new InitObjRenderTextureParam
            {
                width = 512, height = 512, fieldOfView = 30, aspect = 1, nearClip = 1, farClip = 200,
            };
            client.Call(FuncVOP.ObjectInitRenderTexture, body.Handle, ref picture);
        }
        if (routine.IsHurried || routine.Frame >= frames)
        {
            var layer = new SetObjectLayerParam { layer = PeoplesLayer, recursive = 1 };
            client.Call(FuncVOP.ObjectSetLayer, body.Handle, ref layer);
            return true;
        }
        var pose = new SetObjRenderTextureParam
        {
            objPos = Feet, objScale = Vector3.One, objRot = FacingEye, camPos = Eye, objAlpha = 1,
        };
        client.Call(FuncVOP.ObjectSetRenderTexture, body.Handle, ref pose);
        return false;
    }
}
