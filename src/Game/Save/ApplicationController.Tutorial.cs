using Velmor.Game.CoreBridge;

namespace Velmor.Game.Save;

// Which tutorial pages the player has seen, and whether the tutorial is going on. The core hears of every page at once.
partial class ApplicationController
{
    byte[] openedTutorialFlags = new byte[SaveDataConst.TutorialCount];
    bool tutorialFlg;
    bool tutorialLoadingFlag;

    public void InitOpenedTutorialFlag()
    {
        World.Log.Info("The tutorial flags are initialised.");
        SetOpenedTutorialFlag(null);
    }

    public byte[] GetOpenedTutorialFlag() => openedTutorialFlags;

    public byte GetOpenedTutorialFlag(int index) => openedTutorialFlags[index];

    /// <summary>Keeps the array itself; null closes all pages.</summary>
    public void SetOpenedTutorialFlag(byte[]? flags)
    {
        openedTutorialFlags = flags ?? new byte[SaveDataConst.TutorialCount];
        SetTutorialStateToCpp();
    }

    public void SetOpenedTutorialFlag(int index, byte flag)
    {
        openedTutorialFlags[index] = flag;
        SetTutorialStateToCpp();
    }

    /// <summary>Hands the core one bit for each opened page.</summary>
    public void SetTutorialStateToCpp()
    {
        var mask = 0;
        for (var page = 0; page < openedTutorialFlags.Length; page++)
            if (openedTutorialFlags[page] != 0) mask |= 1 << page;
        QuendPluginIF.Orvel_MenuPcsSetTutorialState(mask);
    }

    /// <summary>True during the first adventure of a new game.</summary>
    public bool GetTutorialFlag() => tutorialFlg;

    public void SetTutorialFlag(bool flag) => tutorialFlg = flag;

    /// <summary>True while the tutorial's loading screen is up.</summary>
    public bool GetTutorialLoadingFlag() => tutorialLoadingFlag;

    public void SetTutorialLoadingFlag(bool flag) => tutorialLoadingFlag = flag;
}
