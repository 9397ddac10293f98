using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Title;
using Velmor.Game.Ui;
using static Velmor.Game.Title.TermsDialog;

namespace Velmor.Scenarios;

public sealed class TermsTests : IDisposable
{
    readonly GameRun run = new(LanguageType.FR);
    readonly TermsController terms;
    readonly List<SE> sounds = [];
    int consents;

    public TermsTests()
    {
        terms = run.Open<TermsController>(TitleScreens.TermsCanvas);
        run.Do(_ => AudioManager.Instance!.Asked += sounds.Add);
    }

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData(-100, null)]
    [InlineData(0, null)]
    [InlineData(300, "hold Down 40")]
    [InlineData(300, "drag 640 520 640 200 10")]
    [InlineData(300, "tap Page/Down")]
    public void Consent_waits_for_the_end_of_a_text_that_is_longer_than_its_window(int excess, string? reading)
    {
        var view = terms.Owner.GetInChildren<ScrollView>(includeInactive: true)!;
        run.Do(world =>
        {
            terms.DisplayOSS(OpenScene.TITLE, () => consents++);
            world.Get<UserInterface>().Settle();
            view.Content!.Get<ContentSizeFitter>()!.Enabled = false;
            view.Content.SizeDelta = view.Content.SizeDelta with { Y = view.Viewport!.Size.Y + excess };
        });
        run.Play("wait 2");
        Assert.Equal(reading is not null, view.Owner.Find("Down")!.Active);
        if (reading is not null)
        {
            run.Play("press A\ntap Consent\npress Back");
            Assert.Equal([SE.BEEP, SE.BEEP], sounds);
            run.Play(reading);
        }
        run.Play("press A\npress A\nexpect screens!~Terms\nexpect focus=null");
        Assert.Equal(1, consents);
    }

    [Fact]
    public void Another_language_begins_at_the_top_keeps_the_consent_and_is_remembered()
    {
        var dialog = run.Find<TermsDialog>();
        run.Do(_ => terms.DisplayDialog(OpenScene.TITLE, null));
        run.Play("wait 2\nhold Down 100\npress R\npress R");
        Assert.Equal((Language.GERMAN, true), (dialog.GetLanguageSetting(), dialog.readToEnd));
        Assert.Equal(0, run.Find<ScrollView>().Content!.AnchoredPosition.Y);

        run.Play("tap English\npress L\npress A");
        run.Do(_ => terms.DisplayGDPR(OpenScene.OPTION, () => consents++));
        Assert.Equal("Protección de datos", dialog.Owner.Find("Sheet/Title/Text")!.Get<Label>()!.Text);
        run.Play("wait 2\nuse pad\npress B");
        Assert.Equal(1, consents);
    }

    [Fact]
    public void The_chooser_confirms_only_after_the_terms_were_read()
    {
        run.Do(_ => terms.DisplaySelectDialog(OpenScene.TITLE, () => consents++));
        run.Play("wait 2\npress Down\npress A\npress Up\npress A\nhold Down 100\npress A\nexpect screens!~Terms");
        Assert.Equal(0, consents);
        run.Play("press Down\npress A\nexpect screens!~TermsChooser\nexpect focus=null");
        Assert.Equal(1, consents);
    }
}
