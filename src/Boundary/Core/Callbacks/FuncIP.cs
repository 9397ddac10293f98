namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take a record address and answer an int32.</summary>
public enum FuncIP
{
    GetMessageValue,
    EffectLoadBinary,
    EffectGetEnableStatus,
    PlaySe3DSoundStatusParam,
    PlaySeSoundStatusParam,
    GetIdGrpBit,
    PlaySe3DLine,
    CaptureTrophyScreenShot,
    PickZibFur,
    OpenCowRaceUI,
    OpenWorldMap2D,
    Max,
}
