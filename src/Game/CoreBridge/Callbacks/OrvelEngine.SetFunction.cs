/*
 * Wraps a client function in a lambda of the same delegate type, turns the lambda into a native
 * address through Native, and passes that address with the index to QuendPluginIF.SetFunction. The
 * core therefore calls the lambda, which calls the function inside a try and sends whatever it
 * throws to Failed. The enum type of the index picks the overload at compile time, and its type
 * name picks the core's setter at run time, so enum and delegate must describe the same signature.
 * Native and Failed share the NativeFunctions of Run.Current, one when a function is registered,
 * the other when it throws.
 */
using Velmor.Boundary;
using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

// Hands functions of the client to the core, one overload for each way of calling. No exception reaches the core: it is logged,
// and the core is answered with 0.
partial class OrvelEngine
{
    public static void SetFunction(FuncVP index, DelegateVP function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateVP>(record =>
        {
            // The try stands inside the lambda because the function runs later, when the core
            // calls. A try around the registration would catch nothing from those calls, and the
            // native caller can't handle a managed exception.
            try { function(record); }
            catch (Exception e) { Failed(index, e); }
        }));

    /// <summary>
    /// If the function throws halfway, what it has already written to the record stays, for nothing
    /// is rolled back.
    /// </summary>
    public static void SetFunction(FuncVPI index, DelegateVPI function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateVPI>((record, value) =>
        {
            try { function(record, value); }
            catch (Exception e) { Failed(index, e); }
        }));

    public static void SetFunction(FuncII index, DelegateII function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateII>(value =>
        {
            // Returning from within the try is enough here: a normal result goes to the core
            // unchanged, and only a throw leads to the 0 of Failed.
            try { return function(value); }
            catch (Exception e) { return Failed(index, e); }
        }));

    /// <summary>
    /// The core can't tell a failure from a function that answers 0 by itself. Only the report made
    /// in Failed shows the difference.
    /// </summary>
    public static void SetFunction(FuncIL index, DelegateIL function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateIL>(id =>
        {
            try { return function(id); }
            catch (Exception e) { return Failed(index, e); }
        }));

    public static void SetFunction(FuncIO index, DelegateIO function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateIO>(handle =>
        {
            try { return function(handle); }
            catch (Exception e) { return Failed(index, e); }
        }));

    public static void SetFunction(FuncIV index, DelegateIV function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateIV>(() =>
        {
            try { return function(); }
            catch (Exception e) { return Failed(index, e); }
        }));

    /// <summary>
    /// Handle and record go on unchecked, so a function that may be given a null record has to test
    /// for it itself.
    /// </summary>
    public static void SetFunction(FuncIOP index, DelegateIOP function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateIOP>((handle, record) =>
        {
            try { return function(handle, record); }
            catch (Exception e) { return Failed(index, e); }
        }));

    public static void SetFunction(FuncIP index, DelegateIP function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateIP>(record =>
        {
            try { return function(record); }
            catch (Exception e) { return Failed(index, e); }
        }));

    /// <summary>
    /// The int from Failed must convert implicitly to the return type of DelegateLOIII, and the
    /// core then receives the zero of that type.
    /// </summary>
    public static void SetFunction(FuncLOIII index, DelegateLOIII function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateLOIII>((handle, first, second, third) =>
        {
            try { return function(handle, first, second, third); }
            catch (Exception e) { return Failed(index, e); }
        }));

    public static void SetFunction(FuncLOP index, DelegateLOP function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateLOP>((handle, record) =>
        {
            try { return function(handle, record); }
            catch (Exception e) { return Failed(index, e); }
        }));

    /// <summary>
    /// The six arguments are matched by position alone, so their order here must stay that of the
    /// delegate.
    /// </summary>
    public static void SetFunction(FuncLOOOIII index, DelegateLOOOIII function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateLOOOIII>((owner, target, near, first, second, third) =>
        {
            try { return function(owner, target, near, first, second, third); }
            catch (Exception e) { return Failed(index, e); }
        }));

    public static void SetFunction(FuncLP index, DelegateLP function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateLP>(record =>
        {
            try { return function(record); }
            catch (Exception e) { return Failed(index, e); }
        }));

    /// <summary>
    /// Nothing is answered in the overloads whose delegate returns no value. They call Failed for
    /// its report and drop its 0.
    /// </summary>
    public static void SetFunction(FuncV index, DelegateV function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateV>(() =>
        {
            try { function(); }
            catch (Exception e) { Failed(index, e); }
        }));

    public static void SetFunction(FuncVF index, DelegateVF function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateVF>(value =>
        {
            try { function(value); }
            catch (Exception e) { Failed(index, e); }
        }));

    public static void SetFunction(FuncVFF index, DelegateVFF function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateVFF>((first, second) =>
        {
            try { function(first, second); }
            catch (Exception e) { Failed(index, e); }
        }));

    public static void SetFunction(FuncVI index, DelegateVI function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateVI>(value =>
        {
            try { function(value); }
            catch (Exception e) { Failed(index, e); }
        }));

    public static void SetFunction(FuncVIF index, DelegateVIF function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateVIF>((number, value) =>
        {
            try { function(number, value); }
            catch (Exception e) { Failed(index, e); }
        }));

    public static void SetFunction(FuncVII index, DelegateVII function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateVII>((first, second) =>
        {
            try { function(first, second); }
            catch (Exception e) { Failed(index, e); }
        }));

    public static void SetFunction(FuncVIII index, DelegateVIII function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateVIII>((first, second, third) =>
        {
            try { function(first, second, third); }
            catch (Exception e) { Failed(index, e); }
        }));

    public static void SetFunction(FuncVIIII index, DelegateVIIII function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateVIIII>((first, second, third, fourth) =>
        {
            try { function(first, second, third, fourth); }
            catch (Exception e) { Failed(index, e); }
        }));

    public static void SetFunction(FuncVO index, DelegateVO function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateVO>(handle =>
        {
            try { function(handle); }
            catch (Exception e) { Failed(index, e); }
        }));

    public static void SetFunction(FuncVOF index, DelegateVOF function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateVOF>((handle, value) =>
        {
            try { function(handle, value); }
            catch (Exception e) { Failed(index, e); }
        }));

    public static void SetFunction(FuncVOI index, DelegateVOI function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateVOI>((handle, value) =>
        {
            try { function(handle, value); }
            catch (Exception e) { Failed(index, e); }
        }));

    public static void SetFunction(FuncVOII index, DelegateVOII function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateVOII>((handle, first, second) =>
        {
            try { function(handle, first, second); }
            catch (Exception e) { Failed(index, e); }
        }));

    public static void SetFunction(FuncVOP index, DelegateVOP function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateVOP>((handle, record) =>
        {
            try { function(handle, record); }
            catch (Exception e) { Failed(index, e); }
        }));

    /// <summary>
    /// The lambda does not look into the text, so a failure to read or decode it arises within the
    /// function and is caught like any other.
    /// </summary>
    public static void SetFunction(FuncVT index, DelegateVT function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateVT>(text =>
        {
            try { function(text); }
            catch (Exception e) { Failed(index, e); }
        }));

    /// <summary>
    /// Failed also serves this return type, because its int 0 converts implicitly to what
    /// DelegateFOP returns.
    /// </summary>
    public static void SetFunction(FuncFOP index, DelegateFOP function) =>
        QuendPluginIF.SetFunction(index, Native<DelegateFOP>((handle, record) =>
        {
            try { return function(handle, record); }
            catch (Exception e) { return Failed(index, e); }
        }));

    /// <summary>
    /// A native address does not keep its delegate from the garbage collector, and nothing in this
    /// class refers to the lambda once it is registered. That is why it goes to NativeFunctions
    /// instead of being converted here. The overloads name T outright, as it fixes the native
    /// signature and untyped lambda parameters give nothing to infer it from.
    /// </summary>
    static nint Native<T>(T function) where T : Delegate => Run.Current.Get<NativeFunctions>().Keep(function);

    /// <summary>
    /// Takes the index as Enum so that one method serves all the overloads. The boxed value still
    /// carries its type, which tells apart equal numbers of different enums.
    /// </summary>
    static int Failed(Enum index, Exception e)
    {
        // This runs inside the catch blocks, where the try no longer covers it, so keep it to
        // plain reporting.
        Run.Current.Get<NativeFunctions>().ReportFailure(index, e);
        return 0;
    }
}
