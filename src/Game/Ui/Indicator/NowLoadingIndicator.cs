using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>The picture that stands while a script loads. It shows while its object is active.</summary>
// WAITS: NowLoadingIndicator (picture, progress bar, camera masks, skip button)
public sealed class NowLoadingIndicator : SingletonSkrib<NowLoadingIndicator>
{
    public void Display() => Owner.Active = true;

    public void Hide() => Owner.Active = false;

    protected override void OnCreated()
    {
        if (CheckInstance()) Hide();
    }
}
