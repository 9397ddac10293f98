using System.Reflection;

namespace Velmor.Net.Serialization;

/// <summary>Knows every class that can travel as an object, by the id that both ends derive from its wire name.</summary>
/// <remarks>The messages of this library are known from the start; the game registers its own classes before it sends them.</remarks>
public sealed class ObjectFactory
{
    readonly Dictionary<Type, ClassInfo> classInfoByType = [];
    readonly Dictionary<int, ClassInfo> classInfoById = [];
    readonly Lock thisLock = new();

    ObjectFactory()
    {
        Register(typeof(byte), -1);
        Register(typeof(short), -3);
        Register(typeof(ushort), -4);
        Register(typeof(int), -5);
        Register(typeof(uint), -6);
        Register(typeof(long), -9);
        Register(typeof(ulong), -10);
        Register(typeof(float), -11);
        Register(typeof(double), -12);
        Register(typeof(bool), -13);
        Register(typeof(char), -14);
        Register(typeof(string), -15);
        Register(typeof(byte[]), -16);
        Register(typeof(List<>), -17);
        Register(typeof(LinkedList<>), -18);
        Register(typeof(HashSet<>), -19);
        Register(typeof(Dictionary<,>), -20);
        Register(typeof(object), -21);
        Register(typeof(Type), -22);
        Register(typeof(DateTime), -23);

        // Peers may use these second ids; they are read, never written.
        classInfoById[-2] = Find(typeof(byte));
        classInfoById[-7] = Find(typeof(int));
        classInfoById[-8] = Find(typeof(uint));

        foreach (var type in typeof(ObjectFactory).Assembly.GetTypes().Where(type => type.IsDefined(typeof(QuorlClassAttribute), false)))
            Register(type);
    }

    /// <summary>The one registry of the process.</summary>
    public static ObjectFactory Instance { get; } = new();

    /// <summary>Registers a class under its wire name.</summary>
    public void Register(Type type)
    {
        var name = type.GetCustomAttribute<QuorlClassAttribute>()?.Name ?? type.FullName!;
        Register(type, SuperFastHash.HashUtf8String(name), name);
    }

    /// <summary>The entry of a class, for a generic one that of its definition.</summary>
    public ClassInfo Find(Type type)
    {
        var registered = type.IsGenericType ? type.GetGenericTypeDefinition() : type;
        lock (thisLock)
        {
            return classInfoByType.GetValueOrDefault(registered)
                ?? throw new UnregisteredClassInfoException("ClassInfo not registered for class: " + registered.FullName);
        }
    }

    /// <summary>The entry of a class id.</summary>
    public ClassInfo Find(int classId)
    {
        lock (thisLock)
        {
            return classInfoById.GetValueOrDefault(classId)
                ?? throw new UnregisteredClassInfoException("ClassInfo not registered for classId : " + classId);
        }
    }

    void Register(Type type, int classId) => Register(type, classId, type.Name);

    void Register(Type type, int classId, string name)
    {
        lock (thisLock)
        {
            if (classInfoById.TryGetValue(classId, out var holder) && holder.Clazz != type)
                throw new ArgumentException($"{name} has the class id of {holder.Name}");
            classInfoByType[type] = classInfoById[classId] = new ClassInfo(type, classId, name);
        }
    }
}
