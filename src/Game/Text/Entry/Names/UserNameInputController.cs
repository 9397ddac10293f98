using Velmor.Boundary.Core;
using Velmor.Game.Save;
using Velmor.Game.Web;

namespace Velmor.Game.Text;

/// <summary>Asks for the name by which other players know this one. The core doesn't get it.</summary>
public sealed class UserNameInputController : NameInputController
{
    protected override KeyboardText Title => KeyboardText.DecideName;

    protected override OrvelFunctionCode.OnWorldParam EndCode => OrvelFunctionCode.OnWorldParam.ON_WMFUNC_USER_NAME_END;

    /// <summary>Takes over an accepted name, and lets the story go on.</summary>
    public void SetUserName(string name)
    {
        NetworkManager.Sequencer?.UserUpdate.ChangeUserName(name);
        ApplicationController.Instance!.Set_LocalPlayerName(name);
        LetStoryGoOn();
    }

    protected override void Apply(string name) => SetUserName(name);
}
