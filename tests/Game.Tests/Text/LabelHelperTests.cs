/*
 * Checks what labels make of texts: button tags turned into pictures, names kept free of markup,
 * filtered texts shown when their answers come, and numbers written without allocating.
 */
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Tests.Text;

public sealed class LabelHelperTests : TextRun
{
    /// <summary>
    /// With Cross as confirm, A and B change places and the coloured RED_B becomes GREEN_A, while X
    /// is the same in both.
    /// </summary>
    [Theory]
    [InlineData(EnterButtonAssign.Circle, "<sprite name=A><sprite name=B><sprite name=RED_B><sprite name=X>")]
    [InlineData(EnterButtonAssign.Cross, "<sprite name=B><sprite name=A><sprite name=GREEN_A><sprite name=X>")]
    public void Button_tags_become_pictures(EnterButtonAssign confirm, string expected)
    {
        Controller.Add<TextConvertManager>().enterButtonAssign = confirm;
        SetYes("[A][B][RED_B][X]");
        var label = AddLabel();
        label.SetGameText(MenuText.Yes);
        Assert.Equal(expected, label.Text);
    }

    [Theory]
    [InlineData("x[1]")]
    [InlineData("<b>x")]
    [InlineData("<lt>")]
    public void Names_are_drawn_as_they_are_written(string name)
    {
        Controller.Add<TextConvertManager>();
        NameIs(name);
        SetYes("\uE000\u0100 {0} {1}");
        var label = AddLabel();
        // The label gets a glyph for each printable ASCII code, 32 to 126, so its drawn characters
        // can be compared instead of its raw text.
        label.Font = new Font
        {
            Picture = new Picture(1, 1, [default]),
            Size = 1,
            Spread = 1,
            Metrics = default,
            Solid = default,
            Glyphs = Enumerable.Range(' ', 95).ToDictionary(code => code, _ => default(Glyph)),
        };
        // The name comes in twice, through the name mark and as a plain value. Only the Markup
        // value has its tags obeyed, which leaves "!".
        label.SetGameText(MenuText.Yes, name, new Markup("<b>!</b>"));
        Assert.Equal($"{name} {name} !", string.Concat(label.Characters.ToArray().Select(c => (char)c.Code)));
    }

    [Fact]
    public void Filtered_texts_come_in_order_and_only_to_labels_that_still_wait()
    {
        // Requests wait here, so the test decides when the filter answers.
        var checks = new Queue<(string Text, Action<string> Answer)>();
        var filtered = new FilteredLabels((text, answer) => checks.Enqueue((text, answer)));
        var (gone, reused, last) = (AddLabel(), AddLabel(), AddLabel());
        last.Text = "old";
        filtered.Show(gone, "one");
        filtered.Show(reused, "two");
        filtered.Show(last, "three");
        // An empty text needs no check, but it makes the label stop waiting for "two".
        filtered.Show(reused, "");
        gone.Owner.DestroyNow();

        foreach (var expected in new[] { "one", "two", "three" })
        {
            // Only one request is out at a time. Even texts whose label is gone are still asked,
            // and their answers are thrown away.
            Assert.Equal(expected, Assert.Single(checks).Text);
            Assert.Equal("", last.Text);
            checks.Dequeue().Answer(expected.ToUpperInvariant());
        }
        Assert.Equal(("", "", "THREE"), (gone.Text, reused.Text, last.Text));
    }

    [Theory]
    [InlineData(0, "", "0")]
    [InlineData(-1234, "G", "-1234G")]
    [InlineData(int.MinValue, "Gold", "-2147483648G")]
    public void Numbers_are_shown_without_making_strings(int number, string unit, string expected)
    {
        var label = AddLabel();
        // A long number first lets the label make its room, so that the measured call can reuse
        // it. The text is read only after measuring, as that may create a string.
        label.SetCharNonAlloc(int.MinValue + 1, "G");
        var before = GC.GetAllocatedBytesForCurrentThread();
        label.SetCharNonAlloc(number, unit);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Equal(expected, label.Text);
    }
}
