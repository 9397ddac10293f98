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
        await context.Request.Body.CopyToAsync(body, context.RequestAborted);
        return body.ToArray();
    }

    public static IPAddress Caller(this HttpContext context) => context.Connection.RemoteIpAddress ?? IPAddress.None;
}
