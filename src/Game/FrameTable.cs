using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Net;
using Velmor.Game.Sync;

namespace Velmor.Game;

/// <summary>Who comes before whom within a phase of the frame, wherever it matters. The others run at 0.</summary>
public static class FrameTable
{
    public static FrameOrder Order
    {
        get
        {
            var order = new FrameOrder();
            // What other players sent is known before the core takes its step.
            order.Place<QuorlNetworkBehaviour>(FramePhase.Late, -200);
            // The core moves its objects before anything follows them.
            order.Place<OrvelEngine>(FramePhase.Late, -100);
            // Hair swings from the finished pose, and a reflection shows that too.
            order.Place<DynamicsController>(FramePhase.Late, 50);
            order.Place<ActorMirror>(FramePhase.Late, 60);
            // Colliders follow in the frame in which their objects were seen to move.
            order.Place<SyncPhysicsTransform>(FramePhase.Late, 100);
            // A model is handed over after the core's step, so that it has started when the core first asks it to move.
            order.Place<CharacterFactory>(FramePhase.Frame, 100);
            // An object's camera is switched off before the core's step, which may switch it on for the frame.
            order.Place<Ui.UI3dCameraController>(FramePhase.Frame, -100);
            // Effects follow the core's step of this frame, and learn their places when all has moved.
            order.Place<Effects.MorxSystem>(FramePhase.Frame, 200);
            order.Place<Effects.MorxSystem>(FramePhase.Late, 500);
            // The lamp goes out before any object can ask for it in this frame.
            order.Place<Effects.TextureShadowManager>(FramePhase.Frame, -100);
            // The reflection is taken from where the lantern has come to stand.
            order.Place<Effects.ReflectionCubeRenderer>(FramePhase.Late, 70);
            // A soft mask learns its place when all has moved.
            order.Place<Ui.WMask>(FramePhase.Late, 1000);
            return order;
        }
    }
}
