using System.Collections;
using Velmor.Game.CoreBridge;
using static Velmor.Game.Save.SaveLoadErrCode;

namespace Velmor.Game.Save;

// The options by themselves: what was won since the last save is not in them.
partial class SaveManager
{
    /// <summary>Writes the options in force, also into all saves of the running journey.</summary>
    public IEnumerator SaveOptions()
    {
        if (isFileMissing) InitSaveData();
        if (data is not { } saved || IsOfOtherVersion || ApplicationController.Instance is not { } application)
        {
            SetErCode(Uninitialized);
            yield break;
        }
        OptionCopy.ToSaveData(application, saved);
        foreach (var slot in FilledSlots(saved))
            if (slot.game is { } game && IsOfRunningJourney(game)) OptionCopy.OptionsToRecord(application, game);
        yield return SaveGameData_Fileput();
    }

    static unsafe bool IsOfRunningJourney(GameDat game) =>
        GameProxy.gameWork != null && GameProxy.gameWork->m_village_top[..].SequenceEqual(game.Village);
}
