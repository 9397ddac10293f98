using System.Collections;

namespace Velmor.Game.Save;

/// <summary>Writes options as soon as they are in force, so that whoever closes the window then still has them.</summary>
static class OptionsSave
{
    public static IEnumerator Write()
    {
        yield return SaveManager.SaveManagerAliveCheckAndWait();
        var save = new SaveManager(SaveLoadMode.Normal);
        try
        {
            yield return save.InitSaveManager(suppressWarning: true);
            yield return save.SaveOptions();
            AutoSaveDialog.TellOfFailure((SaveLoadErrCode)save.GetLastErrorCode(), "The options");
        }
        finally
        {
            save.Finish();
        }
    }
}
