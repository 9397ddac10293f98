/*
 * Keeps the script names as compile-time constants, so that they can serve as case labels. The
 * names carry no extension, which is the form that ChangeScriptParam.filename takes. An assembly
 * that uses a constant has its value built in and must be rebuilt when it changes.
 */
namespace Velmor.Boundary.Core;

/// <summary>Names of the story scripts.</summary>
public static class OrvelScriptFile
{
    public const string festa_0 = "festa_0";
    public const string farewell_1 = "farewell_1";
    /// <summary>
    /// The numbers of this group have gaps: 3, 5, 6 and 7 are absent, so names cannot be made by
    /// counting up.
    /// </summary>
    public const string qarn_0 = "qarn_0";
    public const string qarn_1 = "qarn_1";
    public const string qarn_2 = "qarn_2";
    public const string qarn_4 = "qarn_4";
    public const string qarn_8 = "qarn_8";
    public const string qarn_9 = "qarn_9";
    public const string kq44_1 = "kq44_1";
    public const string kq44_2 = "kq44_2";
    public const string kq44_3 = "kq44_3";
    public const string zib_0 = "zib_0";
    public const string world = "world";
    /// <summary>
    /// The value ends in _0 although the constant's name does not.
    /// </summary>
    public const string tutorial = "tutorial_0";
    public const string stream_0 = "stream_0";
    public const string stream_1 = "stream_1";
    public const string stream_2 = "stream_2";
    public const string port_0 = "port_0";
    public const string port_1 = "port_1";
    public const string port_2 = "port_2";
    public const string last_0 = "last_0";
    public const string last_1 = "last_1";
    public const string last_2 = "last_2";
    public const string last_3 = "last_3";
    public const string last_4 = "last_4";
    public const string last_5 = "last_5";
    public const string castle_0 = "castle_0";
    public const string castle_1 = "castle_1";
}
