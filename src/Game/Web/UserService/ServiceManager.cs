namespace Velmor.Game.Web;

/// <summary>The user service of this platform.</summary>
public sealed class ServiceManager : ServiceManagerBase<ServiceManager, StandardService, StandardService.Account>;
