namespace Velmor.Boundary.Core;

/// <summary>
/// The callbacks that a core was given, called by their index. An index that nobody registered answers 0.
/// </summary>
public sealed unsafe class CoreCallbacks
{
    readonly void*[][] functions =
    [
        new void*[(int)FuncVP.Max],
        new void*[(int)FuncVPI.Max],
        new void*[(int)FuncII.Max],
        new void*[(int)FuncIL.Max],
        new void*[(int)FuncIO.Max],
        new void*[(int)FuncIV.Max],
        new void*[(int)FuncIOP.Max],
        new void*[(int)FuncIP.Max],
        new void*[(int)FuncLOIII.Max],
        new void*[(int)FuncLOP.Max],
        new void*[(int)FuncLOOOIII.Max],
        new void*[(int)FuncLP.Max],
        new void*[(int)FuncV.Max],
        new void*[(int)FuncVF.Max],
        new void*[(int)FuncVFF.Max],
        new void*[(int)FuncVI.Max],
        new void*[(int)FuncVIF.Max],
        new void*[(int)FuncVII.Max],
        new void*[(int)FuncVIII.Max],
        new void*[(int)FuncVIIII.Max],
        new void*[(int)FuncVO.Max],
        new void*[(int)FuncVOF.Max],
        new void*[(int)FuncVOI.Max],
        new void*[(int)FuncVOII.Max],
        new void*[(int)FuncVOP.Max],
        new void*[(int)FuncVT.Max],
        new void*[(int)FuncFOP.Max],
    ];

    /// <summary>Hears of every call before it is made.</summary>
    public Action<SignatureCode, int>? Listener { get; set; }

    /// <summary>Keeps the function for (code, index); an index outside the code's range is ignored.</summary>
    public void Set(SignatureCode code, int index, void* function)
    {
        var ofCode = functions[(int)code];
        if ((uint)index < (uint)ofCode.Length)
            ofCode[index] = function;
    }

    /// <summary>The function kept for (code, index), or null.</summary>
    public void* Find(SignatureCode code, int index) => functions[(int)code][index];

    // One Call for each code; the index enumeration chooses it.

    public void Call(FuncVP index, void* record)
    {
        void* function = Asked(SignatureCode.VP, (int)index);
        if (function != null)
            ((delegate* unmanaged<void*, void>)function)(record);
    }

    public void Call(FuncVPI index, void* record, int value)
    {
        void* function = Asked(SignatureCode.VPI, (int)index);
        if (function != null)
            ((delegate* unmanaged<void*, int, void>)function)(record, value);
    }

    public int Call(FuncII index, int value)
    {
        void* function = Asked(SignatureCode.II, (int)index);
        return function == null ? 0 : ((delegate* unmanaged<int, int>)function)(value);
    }

    public int Call(FuncIL index, long id)
    {
        void* function = Asked(SignatureCode.IL, (int)index);
        return function == null ? 0 : ((delegate* unmanaged<long, int>)function)(id);
    }

    public int Call(FuncIO index, int handle)
    {
        void* function = Asked(SignatureCode.IO, (int)index);
        return function == null ? 0 : ((delegate* unmanaged<int, int>)function)(handle);
    }

    public int Call(FuncIV index)
    {
        void* function = Asked(SignatureCode.IV, (int)index);
        return function == null ? 0 : ((delegate* unmanaged<int>)function)();
    }

    public int Call(FuncIOP index, int handle, void* record)
    {
        void* function = Asked(SignatureCode.IOP, (int)index);
        return function == null ? 0 : ((delegate* unmanaged<int, void*, int>)function)(handle, record);
    }

    public int Call(FuncIP index, void* record)
    {
        void* function = Asked(SignatureCode.IP, (int)index);
        return function == null ? 0 : ((delegate* unmanaged<void*, int>)function)(record);
    }

    public long Call(FuncLOIII index, int handle, int first, int second, int third)
    {
        void* function = Asked(SignatureCode.LOIII, (int)index);
        return function == null ? 0 : ((delegate* unmanaged<int, int, int, int, long>)function)(handle, first, second, third);
    }

    public long Call(FuncLOP index, int handle, void* record)
    {
        void* function = Asked(SignatureCode.LOP, (int)index);
        return function == null ? 0 : ((delegate* unmanaged<int, void*, long>)function)(handle, record);
    }

    public long Call(FuncLOOOIII index, int owner, int target, int near, int first, int second, int third)
    {
        void* function = Asked(SignatureCode.LOOOIII, (int)index);
        return function == null
            ? 0
            : ((delegate* unmanaged<int, int, int, int, int, int, long>)function)(owner, target, near, first, second, third);
    }

    public long Call(FuncLP index, void* record)
    {
        void* function = Asked(SignatureCode.LP, (int)index);
        return function == null ? 0 : ((delegate* unmanaged<void*, long>)function)(record);
    }

    public void Call(FuncV index)
    {
        void* function = Asked(SignatureCode.V, (int)index);
        if (function != null)
            ((delegate* unmanaged<void>)function)();
    }

    public void Call(FuncVF index, float value)
    {
        void* function = Asked(SignatureCode.VF, (int)index);
        if (function != null)
            ((delegate* unmanaged<float, void>)function)(value);
    }

    public void Call(FuncVFF index, float first, float second)
    {
        void* function = Asked(SignatureCode.VFF, (int)index);
        if (function != null)
            ((delegate* unmanaged<float, float, void>)function)(first, second);
    }

    public void Call(FuncVI index, int value)
    {
        void* function = Asked(SignatureCode.VI, (int)index);
        if (function != null)
            ((delegate* unmanaged<int, void>)function)(value);
    }

    public void Call(FuncVIF index, int number, float value)
    {
        void* function = Asked(SignatureCode.VIF, (int)index);
        if (function != null)
            ((delegate* unmanaged<int, float, void>)function)(number, value);
    }

    public void Call(FuncVII index, int first, int second)
    {
        void* function = Asked(SignatureCode.VII, (int)index);
        if (function != null)
            ((delegate* unmanaged<int, int, void>)function)(first, second);
    }

    public void Call(FuncVIII index, int first, int second, int third)
    {
        void* function = Asked(SignatureCode.VIII, (int)index);
        if (function != null)
            ((delegate* unmanaged<int, int, int, void>)function)(first, second, third);
    }

    public void Call(FuncVIIII index, int first, int second, int third, int fourth)
    {
        void* function = Asked(SignatureCode.VIIII, (int)index);
        if (function != null)
            ((delegate* unmanaged<int, int, int, int, void>)function)(first, second, third, fourth);
    }

    public void Call(FuncVO index, int handle)
    {
        void* function = Asked(SignatureCode.VO, (int)index);
        if (function != null)
            ((delegate* unmanaged<int, void>)function)(handle);
    }

    public void Call(FuncVOF index, int handle, float value)
    {
        void* function = Asked(SignatureCode.VOF, (int)index);
        if (function != null)
            ((delegate* unmanaged<int, float, void>)function)(handle, value);
    }

    public void Call(FuncVOI index, int handle, int value)
    {
        void* function = Asked(SignatureCode.VOI, (int)index);
        if (function != null)
            ((delegate* unmanaged<int, int, void>)function)(handle, value);
    }

    public void Call(FuncVOII index, int handle, int first, int second)
    {
        void* function = Asked(SignatureCode.VOII, (int)index);
        if (function != null)
            ((delegate* unmanaged<int, int, int, void>)function)(handle, first, second);
    }

    public void Call(FuncVOP index, int handle, void* record)
    {
        void* function = Asked(SignatureCode.VOP, (int)index);
        if (function != null)
            ((delegate* unmanaged<int, void*, void>)function)(handle, record);
    }

    public void Call(FuncVT index, byte* text)
    {
        void* function = Asked(SignatureCode.VT, (int)index);
        if (function != null)
            ((delegate* unmanaged<byte*, void>)function)(text);
    }

    public float Call(FuncFOP index, int handle, void* record)
    {
        void* function = Asked(SignatureCode.FOP, (int)index);
        return function == null ? 0 : ((delegate* unmanaged<int, void*, float>)function)(handle, record);
    }

    void* Asked(SignatureCode code, int index)
    {
        Listener?.Invoke(code, index);
        return Find(code, index);
    }
}
