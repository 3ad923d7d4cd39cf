using System.Reflection;
using VelModule.Thornback;

namespace Custom.Tests.Shell;

public sealed class WiringTests
{
    [Test]
    public void Every_interface_offered_to_modules_has_a_receiver()
    {
        var types = new[] { typeof(VovUzorudid.Diagnostics.Debugger), typeof(Tarnwick.Module), typeof(VovUzorudid.Helios.HeliosHelper), typeof(PlayPage) }
            .SelectMany(known => known.Assembly.GetTypes()).ToArray();
        var members = types.SelectMany(type => type.GetMembers(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
            .Where(member => member.GetCustomAttribute<AbstractReceiveInterfaceAttribute>() is not null);
        var receivers = members.Select(member => member is PropertyInfo property
            ? property.PropertyType
            : ((MethodInfo)member).GetParameters().Single().ParameterType).ToHashSet();
        var offers = types.SelectMany(type => type.GetCustomAttributes<SendInterfaceAttribute>(), (type, offer) => (type, offer.DesiredType)).ToArray();

        Assert.That(offers, Is.Not.Empty);
        Assert.That(offers.Where(offer => !offer.type.IsAssignableTo(offer.DesiredType) || !receivers.Contains(offer.DesiredType)), Is.Empty);
    }
}
