namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    /// <summary>Tells the core which functions of the client to call. The rows stand in Functions/, a file for each subsystem.</summary>
    public static void InitMethods()
    {
        SetActorsFunctions();
        SetCameraFunctions();
        SetCaravanFunctions();
        SetDebuggingFunctions();
        SetDiaryFunctions();
        SetDriverFunctions();
        SetEffectsFunctions();
        SetHudFunctions();
        SetImageEffectsFunctions();
        SetMapFunctions();
        SetMenusFunctions();
        SetMessagesFunctions();
        SetMiniGamesFunctions();
        SetResultsFunctions();
        SetSessionFunctions();
        SetSharedActorsFunctions();
        SetShopFunctions();
        SetSoundFunctions();
        SetStagesFunctions();
        SetSyncFunctions();
        SetTransitionsFunctions();
        SetUnusedFunctions();
        SetWorldMapFunctions();
    }
}
