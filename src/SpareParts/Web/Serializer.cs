using System.Runtime.Serialization;
using System.Xml;

namespace VelModule.Security.Extensions;

/// <summary>Converts whole objects to text and back. Reads only members of the requested type, so that no text can create other objects.</summary>
public static class Serializer
{
    public static string SerializeWithBinaryFormatter<T>(T target)
    {
        var bytes = new MemoryStream();
        using (var writer = XmlDictionaryWriter.CreateBinaryWriter(bytes)) new DataContractSerializer(typeof(T)).WriteObject(writer, target);
        return Convert.ToBase64String(bytes.ToArray());
    }

    /// <summary>Throws a <see cref="SerializationException"/>, <see cref="XmlException"/> or <see cref="FormatException"/> if the text is invalid.</summary>
    public static T? DeserializeWithBinaryFormatter<T>(string serializedText)
    {
        using var reader = XmlDictionaryReader.CreateBinaryReader(Convert.FromBase64String(serializedText), XmlDictionaryReaderQuotas.Max);
        return (T?)new DataContractSerializer(typeof(T)).ReadObject(reader);
    }
}
