using System.Collections.Concurrent;
using System.Reflection;

namespace Velmor.Net.Serialization;

/// <summary>Knows every class that can travel as an object, by the id that both ends derive from its wire name.</summary>
/// <remarks>The messages of this library are known from the start; the game registers its own classes before it sends them.</remarks>
public sealed class ObjectFactory
{
    readonly ConcurrentDictionary<Type, ClassInfo> classInfoByType = [];
    readonly ConcurrentDictionary<int, ClassInfo> classInfoById = [];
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
        RegisterClassId(typeof(byte), -2);
        RegisterClassId(typeof(int), -7);
        RegisterClassId(typeof(uint), -8);

        foreach (var type in typeof(ObjectFactory).Assembly.GetTypes().Where(type => type.IsDefined(typeof(QuorlClassAttribute), false)))
            Register(type);
    }

    /// <summary>The one registry of the process.</summary>
    public static ObjectFactory Instance { get; } = new();

    /// <summary>Registers a class under its wire name.</summary>
    public void Register(Type type) => Register(type, type.GetCustomAttribute<QuorlClassAttribute>()?.Name ?? type.FullName!);

    /// <summary>Registers a class under another name.</summary>
    public void Register(Type type, string name) => Register(type, SuperFastHash.HashUtf8String(name), name);

    /// <summary>Registers a class under a fixed id.</summary>
    public void Register(Type type, int classId) => Register(type, classId, type.Name);

    /// <summary>Registers a class in place of its former entry. An id or a name that another class has is an error.</summary>
    public void Register(Type type, int classId, string name)
    {
        lock (thisLock)
        {
            if (classInfoById.Values.FirstOrDefault(IsInTheWay) is { } holder)
                throw new ArgumentException($"{name} has the class id or the name of {holder.Clazz}");
            var former = classInfoByType.GetValueOrDefault(type);
            classInfoByType[type] = classInfoById[classId] = new ClassInfo(type, classId, name);
            if (former == null || former.ClassId == classId) return;
            classInfoById.TryRemove(former.ClassId, out _);
            TypeArguments.ForgetIds();
        }

        bool IsInTheWay(ClassInfo other) => other.Clazz != type && (other.ClassId == classId || other.Name == name);
    }

    /// <summary>Lets a class be read under a second id, unless that is taken.</summary>
    public void RegisterClassId(Type type, int classId) => classInfoById.TryAdd(classId, new ClassInfo(type, classId, type.Name));

    /// <summary>The entry of a class, for a generic one that of its definition.</summary>
    public ClassInfo Find(Type type) =>
        classInfoByType.TryGetValue(type, out var entry) ? entry
        : type.IsConstructedGenericType ? Find(type.GetGenericTypeDefinition())
        : throw new UnregisteredClassInfoException("ClassInfo not registered for classId: " + type.FullName);

    /// <summary>The entry of a class id.</summary>
    public ClassInfo Find(int classId) => classInfoById.TryGetValue(classId, out var entry)
        ? entry
        : throw new UnregisteredClassInfoException("ClassInfo not registered for classId : " + classId);
}
