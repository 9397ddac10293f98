using System.Net;
using Microsoft.AspNetCore.Http;

namespace Velmor.Server.Accounts;

/// <summary>One request as an action sees it.</summary>
/// <param name="Now">In Unix seconds.</param>
sealed record AccountCall(Records Records, byte[] Body, IHeaderDictionary Headers, long Now, IPAddress Address)
{
    /// <summary>Who the caller says that he is.</summary>
    public string FriendCode => Headers["X-Vyx-Friend-Code"].ToString();
}
