/*
 * Turns a record into indented JSON text that ends with a line break. Of parses what GameJson
 * writes into a tree, GiveIds replaces the empty ids in it, and Write prints the tree recursively.
 * The ids must be filled in before the printing, as Write only reads the tree.
 */
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace KestovarWords.ContentSmith;

/// Writes records so that a change is easy to review: whatever holds no list stands on one line.
public static class JsonPage
{
    public static string Of(string name, object record)
    {
        var root = JObject.Parse(GameJson.Write(record));
        GiveIds(name, root);
        var page = new StringBuilder();
        Write(page, root, 0);
        return page.Append('\n').ToString();
    }

    /// Things nobody refers to are identified by their place in the record.
    static void GiveIds(string name, JObject root)
    {
        // The matches are collected first because the loop changes the tree they come from. An id
        // follows from its path, such as Levels[0].Id, so an entry that moves gets another.
        foreach (var id in root.Descendants().OfType<JProperty>().Where(property => property.Name == "Id").ToArray())
            if (id.Value.ToObject<Guid>() == Guid.Empty)
                id.Value = StableId.Of(name, id.Path);
    }

    static void Write(StringBuilder page, JToken token, int depth)
    {
        // The root is opened unless it is empty. With A holding an object without lists and C
        // holding [1, 2], A stays on one line while C gets a line for each number.
        if (token is not JContainer container || container.Count == 0 || depth > 0 && !HoldsList(token))
        {
            page.Append(token.ToString(Formatting.None));
            return;
        }
        var (open, close) = token is JArray ? ('[', ']') : ('{', '}');
        page.Append(open);
        var separator = "\n";
        foreach (var child in container.Children())
        {
            page.Append(separator).Append(' ', 2 * (depth + 1));
            if (child is JProperty property)
            {
                page.Append(JsonConvert.ToString(property.Name)).Append(": ");
                Write(page, property.Value, depth + 1);
            }
            else
                Write(page, child, depth + 1);
            separator = ",\n";
        }
        page.Append('\n').Append(' ', 2 * depth).Append(close);
    }

    /// <summary>
    /// An empty list counts too: the object around it is opened, though the list itself is printed
    /// as [].
    /// </summary>
    static bool HoldsList(JToken token) => token is JArray || token is JContainer container && container.Descendants().Any(inner => inner is JArray);
}
