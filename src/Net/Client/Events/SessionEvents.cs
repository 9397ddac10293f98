using Velmor.Net.Client.Sessions;

namespace Velmor.Net.Client.Events;

/// <summary>A session is connected and logged in.</summary>
public sealed record QuorlNetworkConnectEventArgs(AbstractSession session);

/// <summary>Takes a <see cref="QuorlNetworkConnectEventArgs"/>.</summary>
public delegate void QuorlNetworkConnectEventHandler(QuorlNetworkConnectEventArgs args);

/// <summary>A session could not connect or log in.</summary>
public sealed record QuorlNetworkConnectFailedEventArgs(AbstractSession session, Exception cause);

/// <summary>Takes a <see cref="QuorlNetworkConnectFailedEventArgs"/>.</summary>
public delegate void QuorlNetworkConnectFailedEventHandler(QuorlNetworkConnectFailedEventArgs args);

/// <summary>The connection of a session ended.</summary>
public sealed record QuorlNetworkCloseEventArgs(AbstractSession session);

/// <summary>Takes a <see cref="QuorlNetworkCloseEventArgs"/>.</summary>
public delegate void QuorlNetworkCloseEventHandler(QuorlNetworkCloseEventArgs args);

/// <summary>Something failed on a connection that stood.</summary>
public sealed record QuorlNetworkErrorEventArgs(AbstractSession session, Exception cause);

/// <summary>Takes a <see cref="QuorlNetworkErrorEventArgs"/>.</summary>
public delegate void QuorlNetworkErrorEventHandler(QuorlNetworkErrorEventArgs args);
