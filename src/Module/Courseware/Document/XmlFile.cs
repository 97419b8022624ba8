using System.Xml;
using System.Xml.Serialization;

namespace Kelto.Module.Courseware;

/// <summary>Reads records from XML; it fails with one kind of error, whatever is wrong with the file.</summary>
internal static class XmlFile
{
    public static T Read<T>(string path)
        where T : class
    {
        try
        {
            using var reader = XmlReader.Create(path);
            return (T)new XmlSerializer(typeof(T)).Deserialize(reader)!;
        }
        catch (Exception failure) when (failure is InvalidOperationException or XmlException or UnauthorizedAccessException)
        {
            throw new InvalidDataException($"{path} can't be read: {failure.GetBaseException().Message}", failure);
        }
    }
}
