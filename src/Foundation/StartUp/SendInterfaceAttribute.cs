namespace VelModule.Thornback;

/// <summary>Marks what goes in at a door.</summary>
/// <param name="desiredType">What the door takes.</param>
/// <param name="order">Among several.</param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class SendInterfaceAttribute(Type desiredType, int order) : Attribute
{
    public Type DesiredType => desiredType;

    public int Order => order;
}
