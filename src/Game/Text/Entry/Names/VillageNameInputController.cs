using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;

namespace Velmor.Game.Text;

/// <summary>Asks for the name of the home village and writes it into the core's game block.</summary>
public sealed class VillageNameInputController : NameInputController
{
    protected override KeyboardText Title => KeyboardText.DecideVillageName;

    protected override string DefaultName => GameTextManager.GetText(KeyboardText.DefaultVillageName);

    protected override OrvelFunctionCode.OnWorldParam EndCode => OrvelFunctionCode.OnWorldParam.ON_WMFUNC_VILLGE_NAME_END;

    /// <summary>Takes over an accepted name, and lets the story go on.</summary>
    public unsafe void SetVillageName(string name)
    {
        Span<byte> village = GameProxy.gameWork->m_village_top;
        var room = village[..^1];
        var length = LanguageManager.IsJapanese ? ConvertUtils.UnicodeToSJIS(name, room) : ConvertUtils.UnicodeToLatin(name, room);
        village[length] = 0;
        LetStoryGoOn();
        ApplicationController.Instance!.SetDiaryAutoOpenFlg(true);
    }

    protected override void Apply(string name) => SetVillageName(name);
}
