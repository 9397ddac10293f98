using Velmor.Boundary.Core;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Calls;

/// <summary>The lines that the core writes into the client's log.</summary>
sealed unsafe class Log(CoreCallbacks client)
{
    public void Info(string text) => Write(FuncVP.LogI, text);

    public void Warn(string text) => Write(FuncVP.LogW, text);

    public void Error(string text) => Write(FuncVP.LogE, text);

    void Write(FuncVP level, string text)
    {
        Span<byte> line = stackalloc byte[1024];
        TextCode.EncodeLog(text, line);
        fixed (byte* start = line)
            client.Call(level, start);
    }
}
