using System.Net;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Velmor.Server.Common;

static class HttpRequests
{
    /// <summary>Reads a whole body.</summary>
    /// <exception cref="BadHttpRequestException">It is too long or cut short; the exception tells the status for that.</exception>
    public static async Task<byte[]> ReadBody(this HttpContext context, int limit)
    {
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = limit;
        using var body = new MemoryStream();
        bool isWhole;
        do
        {
            var read = await context.Request.BodyReader.ReadAsync(context.RequestAborted);
            context.Guest().Hold((int)read.Buffer.Length);
            foreach (var piece in read.Buffer) body.Write(piece.Span);
            context.Request.BodyReader.AdvanceTo(read.Buffer.End);
            isWhole = read.IsCompleted;
        }
        while (!isWhole);
        return body.ToArray();
    }

    /// <summary>Who has sent the request, as limits count.</summary>
    public static IPAddress Caller(this HttpContext context) => context.Guest().Household;

    public static HttpGuest Guest(this HttpContext context) => context.Features.GetRequiredFeature<HttpGuest>();
}
