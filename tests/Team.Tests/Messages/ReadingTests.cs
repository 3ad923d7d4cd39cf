using System.Reflection;
using System.Text.Json.Nodes;
using Google.FlatBuffers;

namespace VelModule.TeamRef.Tests;

public sealed class ReadingTests
{
    private static readonly BindingFlags DeclaredMembers = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    [TestCaseSource(typeof(Sample), nameof(Sample.All))]
    public void Server_messages_are_read_correctly(Sample sample) => Check(sample.Values, Sample.Open(sample.Table, sample.Bytes));

    [Test]
    public void Empty_message_returns_default_values()
    {
        var message = WritingTests.Exact("empty-table");
        Assert.That(Sample.Tables.Count(), Is.EqualTo(64));
        foreach (var table in Sample.Tables)
            Assert.That(ReadAll(Sample.Open(table, message)).Select(value => $"{value}"), Is.All.AnyOf("", "0", "False", "None"), table.FullName);
    }

    /// <summary>Only ArgumentException is allowed, and reading must always end.</summary>
    [TestCase("EntryProtocol/EntryResp.typical")]
    [TestCase("TeamProtocol/GetUserResp.typical")]
    [TestCase("TeamProtocol/GetUsersReq.typical")]
    [TestCase("StarRushProtocol/StarRushTable.typical")]
    public void Damaged_message_throws_only_the_expected_exception(string name)
    {
        var sample = Sample.All.Single(sample => $"{sample}" == name);
        var bytes = sample.Bytes;
        foreach (var position in Enumerable.Range(0, bytes.Length))
        {
            Try(bytes[..position]);
            foreach (var value in new byte[] { 0x7F, 0xFF }) Try([.. bytes[..position], value, .. bytes[(position + 1)..]]);
        }

        void Try(byte[] damaged)
        {
            try { _ = ReadAll(Sample.Open(sample.Table, damaged)).Count(); }
            catch (TargetInvocationException failure) when (failure.InnerException is ArgumentException) { }
        }
    }

    internal static void Check(JsonNode? expected, object? actual)
    {
        if (actual is null) throw new AssertionException($"{expected} is missing.");
        if (expected is not JsonObject fields)
        {
            Assert.That(actual is bool ? $"{actual}".ToLowerInvariant() : $"{actual}", Is.EqualTo($"{expected}"));
            return;
        }
        var type = actual.GetType();
        foreach (var (field, value) in fields)
        {
            if (value is not JsonArray list)
            {
                Check(value, type.GetProperty(field)!.GetValue(actual));
                continue;
            }
            Assert.That(type.GetProperty(field + "Length")!.GetValue(actual), Is.EqualTo(list.Count));
            for (var i = 0; i < list.Count; i++) Check(list[i], type.GetMethod(field, [typeof(int)])!.Invoke(actual, [i]));
        }
    }

    /// <summary>Returns the values of all fields, including those of nested tables.</summary>
    private static IEnumerable<object?> ReadAll(object table)
    {
        var size = ((IFlatbufferObject)table).ByteBuffer.Length;
        foreach (var property in table.GetType().GetProperties(DeclaredMembers).Where(property => property.PropertyType != typeof(ByteBuffer)))
        {
            var value = property.GetValue(table);
            yield return value;
            if (table.GetType().GetMethod(property.Name.Replace("Length", ""), [typeof(int)]) is not { } element) continue;
            if ((int)value! > size) Assert.Fail($"{value} elements can't be in {size} bytes.");
            if (element.ReturnType == typeof(byte)) continue; // the loop at the end of this method reads lists of bytes
            for (var i = 0; i < (int)value; i++)
            {
                var item = element.Invoke(table, [i]);
                foreach (var nested in item is IFlatbufferObject ? ReadAll(item) : [item]) yield return nested;
            }
        }
        foreach (var bytes in table.GetType().GetMethods(DeclaredMembers).Where(method => method.Name.EndsWith("Array", StringComparison.Ordinal)))
            yield return bytes.Invoke(table, []);
    }
}
