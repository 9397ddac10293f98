using Velmor.Engine;

namespace Velmor.Game.Web;

/// <summary>Signs the user in to the web service.</summary>
// WAITS: ApplicationLoginSequencer
public sealed class ApplicationLoginSequencer : Component;
