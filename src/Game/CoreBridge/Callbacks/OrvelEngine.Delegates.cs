/*
 * Declares the signatures through which native code enters the client; their letters match those
 * of the Func enums. FuncLOOOIII.OnUpdateHp, for example, goes with DelegateLOOOIII. The types and
 * their order must agree with the native side, since a function pointer carries no signature to
 * check them against.
 */
using System.Runtime.InteropServices;

namespace Velmor.Game.CoreBridge;

// The ways in which the core calls the client: the result, then the arguments. V nothing, I int32, L int64, F float, P address of
// a record, O object handle, T text.
partial class OrvelEngine
{
    public delegate void DelegateVP(nint record);
    public delegate void DelegateVPI(nint record, int value);
    public delegate int DelegateII(int value);
    public delegate int DelegateIL(long id);
    public delegate int DelegateIO(int handle);
    public delegate int DelegateIV();
    public delegate int DelegateIOP(int handle, nint record);
    public delegate int DelegateIP(nint record);
    public delegate long DelegateLOIII(int handle, int first, int second, int third);
    public delegate long DelegateLOP(int handle, nint record);
    public delegate long DelegateLOOOIII(int owner, int target, int near, int first, int second, int third);
    public delegate long DelegateLP(nint record);
    public delegate void DelegateV();
    public delegate void DelegateVF(float value);
    public delegate void DelegateVFF(float first, float second);
    public delegate void DelegateVI(int value);
    /// <summary>
    /// Ints and floats travel in different registers on 64-bit machines, so a parameter declared
    /// with the wrong one of the two is read from the wrong place, not converted.
    /// </summary>
    public delegate void DelegateVIF(int number, float value);
    public delegate void DelegateVII(int first, int second);
    public delegate void DelegateVIII(int first, int second, int third);
    public delegate void DelegateVIIII(int first, int second, int third, int fourth);
    public delegate void DelegateVO(int handle);
    public delegate void DelegateVOF(int handle, float value);
    public delegate void DelegateVOI(int handle, int value);
    public delegate void DelegateVOII(int handle, int first, int second);
    public delegate void DelegateVOP(int handle, nint record);
    /// <summary>
    /// The marshaller copies the core's UTF-8 text into a managed string, so the handler may keep
    /// it after the call; a null address becomes null.
    /// </summary>
    public delegate void DelegateVT([MarshalAs(UnmanagedType.LPUTF8Str)] string? text);
    public delegate float DelegateFOP(int handle, nint record);
}
