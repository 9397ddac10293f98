/*
 * Parses the body while the answer is being constructed, one record at a time. "Result" is judged
 * here, and other keys go to SetKeyValue for the derived class, including those that precede a
 * broken record. GetResponseError gives null only after an intact body whose result is OK; a
 * missing result counts as INVALID_ERROR_CODE.
 */
using System.Buffers.Binary;
using System.Text;
using Velmor.Game.Foundation;
using static Velmor.Game.Web.VyxResponseError;

namespace Velmor.Game.Web;

/// <summary>An answer of the account service. Each kind takes the records that it knows.</summary>
public abstract class VyxResponseBase
{
    const int INT_BYTE_SIZE = sizeof(int);

    VyxResponseError? vyxResponseError;

    /// <summary>
    /// Parsing runs before the body of a derived constructor, which must therefore not reset what
    /// SetKeyValue has stored.
    /// </summary>
    protected VyxResponseBase(byte[] body) => SetResponseData(body);

    public string? responseResult { get; private set; }

    public VyxResponseError? GetResponseError() => vyxResponseError;

    protected static string Text(ReadOnlySpan<byte> value) => Encoding.ASCII.GetString(value);

    protected virtual void SetKeyValue(string key, byte[] value) { }

    void SetResponseData(ReadOnlySpan<byte> body)
    {
        while (!body.IsEmpty)
        {
            // A record is one byte of key length, the key, four bytes of value length and the
            // value. For "Result" with "OK" the value starts at 1 + 6 + 4 = 11, and the next
            // record at 13.
            var valueStart = 1 + body[0] + INT_BYTE_SIZE;
            var length = body.Length < valueStart ? -1 : BinaryPrimitives.ReadInt32LittleEndian(body[(valueStart - INT_BYTE_SIZE)..]);
            if (length < 0 || length > body.Length - valueStart)
            {
                vyxResponseError = new(VyxErrorCode.INVALID_ERROR_CODE);
                return;
            }
            var key = Text(body.Slice(1, body[0]));
            var value = body.Slice(valueStart, length);
            if (key == "Result") SetResult(value);
            else SetKeyValue(key, value.ToArray());
            body = body[(valueStart + length)..];
        }
        if (string.IsNullOrEmpty(responseResult)) vyxResponseError = new(VyxErrorCode.INVALID_ERROR_CODE);
    }

    void SetResult(ReadOnlySpan<byte> value)
    {
        responseResult = Text(value);
        if (responseResult == nameof(VyxErrorCode.OK)) return;
        Current.Log.Info(responseResult);
        // Not by parsing, which would take digits and lists of names too.
        vyxResponseError = new(
            Enum.GetValues<VyxErrorCode>().FirstOrDefault(code => code.ToString() == responseResult, VyxErrorCode.INVALID_ERROR_CODE));
    }
}
