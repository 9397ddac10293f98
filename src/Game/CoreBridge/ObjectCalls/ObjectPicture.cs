/*
 * Renders a single object through a camera of its own, for the interface to show as an image.
 * Begin copies the camera template, keeps the controller on the mirror and moves the object to a
 * separate layer; Draw then poses camera and object for each request. Begin has to succeed first,
 * since Draw only warns and returns while the mirror has no camera controller.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.CoreBridge;

/// <summary>Draws one object into a picture for the interface. Unlike the world, its little stage is mirrored in z.</summary>
static class ObjectPicture
{
    const int Layer = 21;

    /// <summary>The chalice, whose five parts show how full it is.</summary>
    const string Chalice = "f073";

    public static void Begin(ObjectAdapter mirror, in InitObjRenderTextureParam view)
    {
        if (OrvelEngine.Instance?.cameraUI3dTempra is not { } template) return;
        // Asked again, the object keeps its camera and texture: images that show the first picture go on showing the next.
        var camera = mirror.cameraController.OrNull() ?? mirror.World.Copy(template.Root).Get<UI3dCameraController>();
        if (camera is null) return;
        mirror.cameraController = camera;
        mirror.Owner.SetLayer(Layer, true);
        // Initialize runs only when there is no texture yet or the size differs: 256x256 asked
        // twice keeps the first, 256x512 after it initializes again.
        if (camera.renderTexture is not { } texture || (texture.Width, texture.Height) != (view.width, view.height))
            camera.Initialize(view.width, view.height, mirror.Owner);
        camera.SetCameraProjection(view.fieldOfView, view.aspect, view.nearClip, view.farClip);
    }

    public static void Draw(ObjectAdapter mirror, in SetObjRenderTextureParam pose)
    {
        if (mirror.cameraController.OrNull() is not { } camera)
        {
            Current.Log.Warning("SetObjRenderTexture: target camera object not found");
            return;
        }
        camera.SetCameraPosition(Mirrored(pose.camPos));
        camera.EnableCamera(true);
        mirror.actor?.SetDrawStatus(true, pose.objAlpha, 0);
        if (mirror.Owner.Name.Contains(Chalice, StringComparison.Ordinal))
        {
            mirror.SetDispPartsFlag(pose.objDispBit);
            // Comes after the part flags, so that they can't bring back a part hidden here.
            HideOtherLevels(mirror.Owner);
        }
        mirror.Transform.Position = Mirrored(pose.objPos);
        // Mirroring z reverses turns about x and y but not about z: a quarter turn about y, (0,
        // 0.707, 0, 0.707), becomes (0, -0.707, 0, 0.707).
        mirror.Transform.Rotation = new Quaternion(-pose.objRot.X, -pose.objRot.Y, pose.objRot.Z, pose.objRot.W);
        mirror.Transform.LocalScale = pose.objScale;
    }

    static unsafe void HideOtherLevels(SceneObject chalice)
    {
        // Without game work the mana counts as 0, which matches no part, so all five are hidden.
        // At 2, obj2 and obj3 are left alone and the other three go.
        var mana = GameProxy.gameWork == null ? 0 : GameProxy.gameWork->m_mana;
        Hide("f073_root/obj1", unless: 3);
        Hide("f073_root/obj2", unless: 2);
        Hide("f073_root/obj3", unless: 2);
        Hide("f073_root/obj4", unless: 1);
        Hide("f073_root/obj5", unless: 1);

        void Hide(string part, int unless)
        {
            if (mana != unless) chalice.Find(part)?.Active = false;
        }
    }

    static Vector3 Mirrored(Vector3 position) => position with { Z = -position.Z };
}
