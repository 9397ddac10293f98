/*
 * Fetches the service's notice and sends problem reports. Information fills in region and language
 * when it is sent, and its answer is cached under the language of LastMessage, so a change of
 * language in between can't misfile it. Reports are free text, which BugReport makes from a
 * dictionary.
 */
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;

namespace Velmor.Game.Web;

/// <summary>The actions about the service itself: its notice, and reports of problems.</summary>
public sealed class SystemApiController
{
    /// <summary>
    /// The actions are built here and not in initializers because KeepInformation is an instance
    /// method.
    /// </summary>
    public SystemApiController(ApiController client)
    {
        Information = new WebApiRequestManager<SystemInformationRequest, SystemInformationResponse>(client, "/system/information")
        {
            SingleRequest = SingleRequestType.OverrideNoneError,
            Fill = FillInformation,
            Take = KeepInformation,
        };
        Report = new WebApiRequestManager<SystemReportRequest, SystemReportResponse>(client, "/system/report");
    }

    public IWebApiRequestManager<SystemInformationRequest, SystemInformationResponse> Information { get; }

    public IWebApiRequestManager<SystemReportRequest, SystemReportResponse> Report { get; }

    public void BugReport(Dictionary<string, string> log)
    {
        // The whole dictionary becomes one JSON text, since the request has a single field.
        Report.Message.text = JsonRecords.Write(new SerializebleDict<string, string>(log));
        Report.Send();
    }

    static void FillInformation(SystemInformationRequest body)
    {
        body.region_code = ApiRequestData.SelectedRegion;
        // Falls back to US while there is no application controller.
        body.language_id = (int)(ApplicationController.Instance?.GetTextLanguage() ?? LanguageType.US);
    }

    /// <summary>Under the language that was asked for, which may no longer be the player's.</summary>
    void KeepInformation(SystemInformationResponse answer) =>
        NetworkManager.Database?.System.Information.UpdateInformation((LanguageType)Information.LastMessage!.language_id, answer);
}
