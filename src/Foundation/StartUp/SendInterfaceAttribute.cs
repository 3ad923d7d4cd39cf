namespace VelModule.Thornback;

/// <summary>Marks an implementation for a member with a <see cref="AbstractReceiveInterfaceAttribute"/>.</summary>
/// <param name="desiredType">Type that the member receives.</param>
/// <param name="order">Order among several implementations.</param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class SendInterfaceAttribute(Type desiredType, int order) : Attribute
{
    public Type DesiredType => desiredType;

    public int Order => order;
}
