using Velmor.Server.Common;

namespace Velmor.Server.Web;

/// <summary>Something that whoever runs the service has to tell its players.</summary>
public sealed record Notice
{
    /// <summary>The server region that it is for: 1 US, 2 EU, 3 JP; 0 for all.</summary>
    public int Region { get; init; }

    /// <summary>The game's number of the language that it is written in; 0 shows it in all.</summary>
    public int Language { get; init; }

    public string Title { get; init; } = "";

    public string Message { get; init; } = "";

    public DateTimeOffset Start { get; init; } = DateTimeOffset.UnixEpoch.AddDays(1);

    public DateTimeOffset End { get; init; } = DateTimeOffset.MaxValue.AddDays(-1);
}

/// <summary>Notices to the players, and their reports of problems.</summary>
sealed class Notices(Database database, ServerOptions options)
{
    const int LongestReport = 64 * 1024;
    const int MostReports = 1000;

    public object Information(WebCall call)
    {
        var (region, language) = (call.Int("region_code"), call.Int("language_id"));
        var notice = options.Notices.Concat(options.Samples ? [SampleUsers.Welcome] : []).FirstOrDefault(one =>
            (one.Region == 0 || one.Region == region) && (one.Language == 0 || one.Language == language)
            && one.Start.ToUnixTimeSeconds() <= call.Now && call.Now <= one.End.ToUnixTimeSeconds());
        return new
        {
            start_time = WebCall.TimeText(notice?.Start.ToUnixTimeSeconds() ?? 0),
            end_time = WebCall.TimeText(notice?.End.ToUnixTimeSeconds() ?? 0),
            title = notice?.Title ?? "",
            message = notice?.Message ?? "",
        };
    }

    /// <summary>The latest report of each user is kept, while it is among the latest of all.</summary>
    public object Report(WebCall call)
    {
        database.Execute("REPLACE INTO reports VALUES (?1, ?2, ?3)", call.User, call.Text("text", LongestReport), call.Now);
        database.Execute(
            "DELETE FROM reports WHERE user IN (SELECT user FROM reports ORDER BY created_at DESC LIMIT -1 OFFSET ?1)", MostReports);
        return new { };
    }
}
