namespace Velmor.Net.Serialization;

/// <summary>Something that the service keeps, and that its generic messages can be about: a room, a member, a node, a replica.</summary>
public interface IModel;
