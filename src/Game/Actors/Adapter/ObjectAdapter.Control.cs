using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Ui;

namespace Velmor.Game.Actors;

// What the core tells a member about the player's part in it.
partial class ObjectAdapter
{
    public bool UserControlFlag { get; private set; }

    /// <summary>Gives the control to the player or takes it away; only the local member can.</summary>
    public void SetUserControlFlag(bool state)
    {
        UserControlFlag = state;
        if (GetObjType() == OrvelObjectType.PUBLIC_PARTYOBJ && IsMyPlayer)
        {
            MyTouchPad.SetUserControl(state);
            OrvelEngine.Instance?.SetUserControl(state);
            // A scene follows the gathering behind a boss.
            if (!state) World.Routines.Start(ResumePoint.SaveFinds());
        }
        else
        {
            World.Log.Info($"[UserControl]: ignore change {state}, {orvelObjType}, {orvelObjNo & 0xFF}");
        }
    }

    public void SetTargetRing(in SetTargetRingParam param)
    {
        if (player is null) return;
        player.UpdateTargetRing(param);
        TargetRingPos = param.m_targetPos;
    }
}
