/*
 * Gives text tests a core whose functions are faked, an application set to American English and
 * helpers that build tables, names and labels. The core is faked before the engine is added, and
 * the engine is marked as initialized by hand.
 */
using System.Text;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Tests.CoreBridge;
using Velmor.Game.Tests.Foundation;
using Velmor.Game.Text;

namespace Velmor.Game.Tests.Text;

/// <summary>A run with a running core that answers every name with <see cref="CoreName"/>.</summary>
public abstract unsafe class TextRun : TestContent
{
    protected TextRun()
    {
        Core = new FakeCore();
        Core.On<NameEntry>("Orvel_GetName", (index, kind, buffer, _) =>
        {
            // Each request is noted so tests can check who was asked for. CoreName is read at the
            // time of the call, so a test may change it later.
            Asked.Add(((OrvelEngine.NameType)kind, index));
            CoreName.CopyTo(new Span<byte>(buffer, CoreName.Length));
            return CoreName.Length;
        });
        Application = Controller.Add<ApplicationController>();
        Application.Set_OptTextLanguage(LanguageType.US);
        Driver = Controller.Add<OrvelEngine>();
        Driver.SetExecutable(true);
        Driver.isInitialized = true;
    }

    delegate int NameEntry(int index, int kind, byte* buffer, int num);

    private protected FakeCore Core { get; }

    protected ApplicationController Application { get; }

    protected OrvelEngine Driver { get; }

    protected byte[] CoreName { get; set; } = [];

    protected List<(OrvelEngine.NameType Kind, int Index)> Asked { get; } = [];

    /// <summary>
    /// Layout of a record: two bytes of id, low byte first, the length in letters, a zero, then
    /// UTF-16. The length has one byte, so a text may have up to 255 letters.
    /// </summary>
    protected static DataFile Table(params (int Id, string Text)[] records) => new(
        [.. records.SelectMany(
            r => (byte[])[(byte)r.Id, (byte)(r.Id >> 8), (byte)r.Text.Length, 0, .. Encoding.Unicode.GetBytes(r.Text)])]);

    protected static void SetYes(string text) => GameTextManager.SetText(GameTextType.Menu, Table(((int)MenuText.Yes, text)));

    /// <summary>
    /// Latin1 keeps letters up to U+00FF as single bytes.
    /// </summary>
    protected void NameIs(string name) => CoreName = Encoding.Latin1.GetBytes(name);

    protected Label AddLabel() => World.AddObject("Label").Add<Label>();
}
