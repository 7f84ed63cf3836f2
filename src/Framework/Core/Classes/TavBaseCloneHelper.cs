using System.Xml.Serialization;

namespace Tav.Base;

public static class TavBaseCloneHelper
{
    /// <summary>A deep copy of what the object shows in public.</summary>
    public static T? CloneByXmlSerialization<T>(T source)
        where T : class
    {
        var serializer = new XmlSerializer(typeof(T));
        using var memory = new MemoryStream();
        serializer.Serialize(memory, source);
        memory.Position = 0;
        return serializer.Deserialize(memory) as T;
    }
}
