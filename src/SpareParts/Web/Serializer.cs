using System.Runtime.Serialization;
using System.Xml;

namespace VelModule.Security.Extensions;

/// <summary>A whole object as plain letters. Only members of the type that is asked for are read: no text can choose another one.</summary>
public static class Serializer
{
    public static string SerializeWithBinaryFormatter<T>(T target)
    {
        var bytes = new MemoryStream();
        using (var writer = XmlDictionaryWriter.CreateBinaryWriter(bytes)) new DataContractSerializer(typeof(T)).WriteObject(writer, target);
        return Convert.ToBase64String(bytes.ToArray());
    }

    /// <summary>Throws a <see cref="SerializationException"/>, a <see cref="XmlException"/> or a <see cref="FormatException"/> for anything else.</summary>
    public static T? DeserializeWithBinaryFormatter<T>(string serializedText)
    {
        using var reader = XmlDictionaryReader.CreateBinaryReader(Convert.FromBase64String(serializedText), XmlDictionaryReaderQuotas.Max);
        return (T?)new DataContractSerializer(typeof(T)).ReadObject(reader);
    }
}
