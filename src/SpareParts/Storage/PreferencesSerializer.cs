using VelModule.Security.Extensions;

namespace VovUzorudid.Core;

/// <summary>Stores whole objects in the preferences. The caller has to save these afterwards.</summary>
public static class PreferencesSerializer
{
    public static void Save<T>(string prefKey, T serializableObject) => Preferences.Current.SetString(prefKey, Encode(serializableObject));

    public static T? Load<T>(string prefKey) => Preferences.Current.HasKey(prefKey) ? Decode<T>(Preferences.Current.GetString(prefKey)) : default;

    public static string Encode<T>(T serializableObject) => Serializer.SerializeWithBinaryFormatter(serializableObject);

    public static T? Decode<T>(string serialized) => Serializer.DeserializeWithBinaryFormatter<T>(serialized);
}
