using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Entries;

/// <summary>Takes the client's callbacks, one entry for each signature.</summary>
static unsafe class Setters
{
    public static void Fill(ref CoreEntries entries)
    {
        entries.Orvel_SetFunctionVP = &Orvel_SetFunctionVP;
        entries.Orvel_SetFunctionVPI = &Orvel_SetFunctionVPI;
        entries.Orvel_SetFunctionII = &Orvel_SetFunctionII;
        entries.Orvel_SetFunctionIL = &Orvel_SetFunctionIL;
        entries.Orvel_SetFunctionIO = &Orvel_SetFunctionIO;
        entries.Orvel_SetFunctionIV = &Orvel_SetFunctionIV;
        entries.Orvel_SetFunctionIOP = &Orvel_SetFunctionIOP;
        entries.Orvel_SetFunctionIP = &Orvel_SetFunctionIP;
        entries.Orvel_SetFunctionLOIII = &Orvel_SetFunctionLOIII;
        entries.Orvel_SetFunctionLOP = &Orvel_SetFunctionLOP;
        entries.Orvel_SetFunctionLOOOIII = &Orvel_SetFunctionLOOOIII;
        entries.Orvel_SetFunctionLP = &Orvel_SetFunctionLP;
        entries.Orvel_SetFunctionV = &Orvel_SetFunctionV;
        entries.Orvel_SetFunctionVF = &Orvel_SetFunctionVF;
        entries.Orvel_SetFunctionVFF = &Orvel_SetFunctionVFF;
        entries.Orvel_SetFunctionVI = &Orvel_SetFunctionVI;
        entries.Orvel_SetFunctionVIF = &Orvel_SetFunctionVIF;
        entries.Orvel_SetFunctionVII = &Orvel_SetFunctionVII;
        entries.Orvel_SetFunctionVIII = &Orvel_SetFunctionVIII;
        entries.Orvel_SetFunctionVIIII = &Orvel_SetFunctionVIIII;
        entries.Orvel_SetFunctionVO = &Orvel_SetFunctionVO;
        entries.Orvel_SetFunctionVOF = &Orvel_SetFunctionVOF;
        entries.Orvel_SetFunctionVOI = &Orvel_SetFunctionVOI;
        entries.Orvel_SetFunctionVOII = &Orvel_SetFunctionVOII;
        entries.Orvel_SetFunctionVOP = &Orvel_SetFunctionVOP;
        entries.Orvel_SetFunctionVT = &Orvel_SetFunctionVT;
        entries.Orvel_SetFunctionFOP = &Orvel_SetFunctionFOP;
    }

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionVP(int index, void* function) => Set(SignatureCode.VP, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionVPI(int index, void* function) => Set(SignatureCode.VPI, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionII(int index, void* function) => Set(SignatureCode.II, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionIL(int index, void* function) => Set(SignatureCode.IL, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionIO(int index, void* function) => Set(SignatureCode.IO, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionIV(int index, void* function) => Set(SignatureCode.IV, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionIOP(int index, void* function) => Set(SignatureCode.IOP, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionIP(int index, void* function) => Set(SignatureCode.IP, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionLOIII(int index, void* function) => Set(SignatureCode.LOIII, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionLOP(int index, void* function) => Set(SignatureCode.LOP, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionLOOOIII(int index, void* function) => Set(SignatureCode.LOOOIII, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionLP(int index, void* function) => Set(SignatureCode.LP, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionV(int index, void* function) => Set(SignatureCode.V, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionVF(int index, void* function) => Set(SignatureCode.VF, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionVFF(int index, void* function) => Set(SignatureCode.VFF, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionVI(int index, void* function) => Set(SignatureCode.VI, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionVIF(int index, void* function) => Set(SignatureCode.VIF, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionVII(int index, void* function) => Set(SignatureCode.VII, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionVIII(int index, void* function) => Set(SignatureCode.VIII, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionVIIII(int index, void* function) => Set(SignatureCode.VIIII, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionVO(int index, void* function) => Set(SignatureCode.VO, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionVOF(int index, void* function) => Set(SignatureCode.VOF, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionVOI(int index, void* function) => Set(SignatureCode.VOI, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionVOII(int index, void* function) => Set(SignatureCode.VOII, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionVOP(int index, void* function) => Set(SignatureCode.VOP, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionVT(int index, void* function) => Set(SignatureCode.VT, index, function);

    [UnmanagedCallersOnly]
    static void Orvel_SetFunctionFOP(int index, void* function) => Set(SignatureCode.FOP, index, function);

    static void Set(SignatureCode code, int index, void* function, [CallerMemberName] string entry = "") =>
        Border.Do((code, index, (nint)function), static (core, a) => core.Client.Set(a.code, a.index, (void*)a.Item3), entry);
}
