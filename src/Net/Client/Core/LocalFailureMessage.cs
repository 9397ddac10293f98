using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Core;

/// <summary>A failure that the client makes itself, in place of an answer that will not come.</summary>
[QuorlClass(Wire.Core + "message.LocalFailureMessage")]
public sealed class LocalFailureMessage : DefaultFailureMessage;
