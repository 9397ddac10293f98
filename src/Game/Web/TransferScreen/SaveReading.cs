using System.Collections;
using Velmor.Game.Save;

namespace Velmor.Game.Web;

/// <summary>A step's look into the save file, which it reads only once. It never keeps others from the file after it was stopped.</summary>
sealed class SaveReading
{
    SaveManager? saveManager;
    bool isLoaded;

    internal SaveManager Saves => saveManager!;

    internal IEnumerator Load()
    {
        if (isLoaded) yield break;
        yield return SaveManager.SaveManagerAliveCheckAndWait();
        saveManager = new SaveManager(SaveLoadMode.Normal);
        yield return saveManager.InitSaveManager(false);
        isLoaded = true;
        Finish();
    }

    internal void Finish() => saveManager?.Finish();
}
