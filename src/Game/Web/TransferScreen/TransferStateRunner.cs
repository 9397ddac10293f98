/*
 * Finds the state component for each step and logs the changes between steps.
 */
using Velmor.Game.Ui;

namespace Velmor.Game.Web;

/// <summary>The steps of the transfer screen. All their states are components of the screen's own object.</summary>
public sealed class TransferStateRunner : UIStateRunnerBase<TransferStateRunner.Step>
{
    public enum Step
    {
        NONE = -1,
        CONNECT_NETWORK = 0,
        VERSION_CHECK = 1,
        LOGIN = 2,
        MENU = 3,
        CAUTION = 4,
        UPLOAD = 5,
        UPLOADING = 6,
        UPLOADED = 7,
        DOWNLOAD = 8,
        DOWNLOADING = 9,
        DOWNLOADED = 10,
        DOWNLOAD_DATA_CHECK = 11,
    }

    /// <summary>
    /// Has to run before the first ChangeState, as in TransferController.Show. Later calls keep the
    /// states already found. If two states named the same step, the one collected last would win.
    /// </summary>
    public void InitStart()
    {
        if (states.Count > 0) return;
        List<TransferState> own = [];
        Owner.Collect(own);
        foreach (var state in own) states[state.Step] = state;
    }

    public override void ChangeState(Step state)
    {
        World.Log.Info($"ChangeState step:{state}");
        base.ChangeState(state);
    }
}
