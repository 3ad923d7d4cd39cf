namespace VelModule.Thornback;

/// <summary>Marks a class that implements an interface for members with an <see cref="AbstractReceiveInterfaceAttribute"/>.</summary>
/// <param name="desiredType">Interface that these members receive.</param>
/// <param name="order">Order among several implementations.</param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class SendInterfaceAttribute(Type desiredType, int order) : Attribute
{
    public Type DesiredType => desiredType;

    public int Order => order;
}
