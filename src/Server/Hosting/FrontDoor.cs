using System.Text;
using Microsoft.AspNetCore.Http;
using Velmor.Net.Logging;
using Velmor.Net.Services;
using Velmor.Server.Common;

namespace Velmor.Server.Hosting;

/// <summary>Takes every HTTP request to its service. The account service lies below the title code, the web service at the root.</summary>
sealed class FrontDoor(IPostService web, IPostService accounts, string titleCode, int masterPort, Mishaps mishaps)
{
    static readonly Logger Logger = Logger.GetLogger(nameof(FrontDoor));

    public Task Serve(HttpContext context) => context.Guest().Serve(() => Answer(context));

    async Task Answer(HttpContext context)
    {
        var isAccount = context.Request.Path.StartsWithSegments("/" + titleCode, out var rest);
        var service = isAccount ? accounts : web;
        var path = (isAccount ? rest : context.Request.Path).Value ?? "";
        try
        {
            if (path == ServiceEndpoints.MasterPortPath) await Send(context, Plain(StatusCodes.Status200OK, $"{masterPort}"));
            else if (await service.LimitOf(context, path) is not { } limit)
                await Send(context, Plain(StatusCodes.Status404NotFound, "There is no such action."));
            else if (!HttpMethods.IsPost(context.Request.Method))
                await Send(context, Plain(StatusCodes.Status405MethodNotAllowed, "Use POST."));
            else await Act(context, service, path, await context.ReadBody(limit));
        }
        catch (BadHttpRequestException e)
        {
            await Send(context, Plain(e.StatusCode, e.Message));
        }
        catch (Exception e) when (e is IOException or OperationCanceledException)
        {
            // The caller's line has broken, or he was dropped.
            context.Abort();
        }
        catch (Exception e) when (!context.RequestAborted.IsCancellationRequested)
        {
            // The body stays out of the log: it holds tokens and passwords.
            Logger.Error($"{path} has failed: {e}");
            await Send(context, Plain(StatusCodes.Status500InternalServerError, "The service has failed."));
        }
    }

    static Reply Plain(int status, string text) => new(status, "text/plain", Encoding.UTF8.GetBytes(text));

    static async Task Send(HttpContext context, Reply reply)
    {
        if (context.Response.HasStarted) return;
        context.Response.StatusCode = reply.Status;
        context.Response.ContentType = reply.ContentType;
        context.Response.ContentLength = reply.Body.Length;
        context.Guest().Hold(reply.Body.Length);
        // Some statuses allow no body at all.
        if (reply.Body.Length > 0) await context.Response.Body.WriteAsync(reply.Body, context.RequestAborted);
    }

    async Task Act(HttpContext context, IPostService service, string path, byte[] body)
    {
        var mishap = mishaps.Next(path);
        if (mishap is not null) await Task.Delay(mishap.Delay);
        var reply = mishap switch
        {
            { Status: { } status } => Plain(status, ""),
            { Refusal: { } code } => service.Refuse(code),
            _ => await service.Serve(context, path, body),
        };
        if (mishap is { LosesAnswer: true }) context.Abort();
        else await Send(context, reply);
    }
}
