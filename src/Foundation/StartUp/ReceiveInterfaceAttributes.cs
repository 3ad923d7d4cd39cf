namespace VelModule.Thornback;

/// <summary>Marks a door of a module: something from outside goes in there before the first page.</summary>
public abstract class AbstractReceiveInterfaceAttribute(params ReceiveInterfaceLoadType[] loadTypes) : Attribute
{
    public IReadOnlyList<ReceiveInterfaceLoadType> LoadTypes => loadTypes;
}

/// <summary>A property that takes one.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ReceiveInterfaceAttribute(ReceiveInterfaceAssignType assignType, params ReceiveInterfaceLoadType[] loadTypes)
    : AbstractReceiveInterfaceAttribute(loadTypes)
{
    public ReceiveInterfaceAttribute(params ReceiveInterfaceLoadType[] loadTypes) : this(ReceiveInterfaceAssignType.DefaultOrOne, loadTypes) { }

    public ReceiveInterfaceAssignType AssignType => assignType;
}

/// <summary>A method that takes any number, one after another.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ReceiveInterfaceMethodAttribute(params ReceiveInterfaceLoadType[] loadTypes) : AbstractReceiveInterfaceAttribute(loadTypes);
