/*
 * Builds a POST request whose body is a multipart form, held wholly in memory, with the text
 * fields first and the file last.
 */
using System.Net.Http.Headers;

namespace Kelto.Engine;

/// <summary>The body of a form with one file, as servers take uploads.</summary>
public static class FormBody
{
    public static WebRequest Post(string address, byte[] file, string fileName, params (string Name, string Value)[] fields)
    {
        using var form = new MultipartFormDataContent();
        foreach ((string name, string value) in fields)
        {
            form.Add(new StringContent(value), $"\"{name}\"");
        }

        var part = new ByteArrayContent(file);
        part.Headers.ContentType = new MediaTypeHeaderValue("multipart/form-data");
        // Quotes and line breaks would end the quoted header value early, so they are dropped:
        // a"b.png becomes ab.png.
        form.Add(part, "\"file\"", $"\"{fileName.Replace("\"", "").ReplaceLineEndings("")}\"");
        var body = new MemoryStream();
        form.CopyTo(body, null, CancellationToken.None);
        // The type carries the boundary that separates the parts in these bytes.
        return new WebRequest("POST", address) { Body = body.ToArray(), BodyType = form.Headers.ContentType!.ToString() };
    }
}
