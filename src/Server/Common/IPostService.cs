using Microsoft.AspNetCore.Http;

namespace Velmor.Server.Common;

/// <summary>A service whose actions are bodies posted to paths.</summary>
interface IPostService
{
    /// <summary>The longest body that an action takes from this caller; null when there is no such action.</summary>
    ValueTask<int?> LimitOf(HttpContext context, string path);

    Task<Reply> Serve(HttpContext context, string path, byte[] body);

    /// <summary>The reply that refuses with one of the service's own codes.</summary>
    Reply Refuse(string code);
}

readonly record struct Reply(int Status, string ContentType, byte[] Body);
