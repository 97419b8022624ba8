/*
 * Checks that Json.Read turns unreadable text into null and that TextOf, NumberOf, In and ListOf
 * can be chained on whatever it gives, null included.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module.Tests;

public class JsonTests
{
    /// <summary>
    /// Besides broken syntax, a name given twice at any depth shown here and half a surrogate pair,
    /// in a value or a name, make the whole text unreadable.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("<html>502</html>")]
    [InlineData("""{"page":{"list":[]}""")]
    [InlineData("""{"name":"a","name":"b"}""")]
    [InlineData("""{"page":{"list":[{"id":1,"id":2}]}}""")]
    [InlineData("""{"name":"\ud83d"}""")]
    [InlineData("""{"\uDE00":1}""")]
    public void WhatCantBeReadIsNone(string? text)
    {
        JsonNode? answer = Json.Read(text);
        Assert.Null(answer);
        Assert.Equal(("", 0, 0), (answer.TextOf("name"), answer.NumberOf("id"), answer.In("page").ListOf("list").Count));
    }

    /// <summary>
    /// The number is 0 unless the value is a whole number that fits an int: 2.50 and 99999999999
    /// keep their text but count as 0.
    /// </summary>
    [Theory]
    [InlineData("\"肌肉 \\ud83d\\ude00\"", "肌肉 😀", 0)]
    [InlineData("12", "12", 12)]
    [InlineData("\"12\"", "12", 12)]
    [InlineData("2.50", "2.50", 0)]
    [InlineData("99999999999", "99999999999", 0)]
    [InlineData("true", "True", 0)]
    [InlineData("null", "", 0)]
    [InlineData("[1]", "", 0)]
    public void AMemberReadsAsTextAndNumber(string value, string text, int number)
    {
        JsonNode? answer = Json.Read($$"""{"a":{{value}}}""");
        Assert.Equal((text, number), (answer.TextOf("a"), answer.NumberOf("a")));
    }

    /// <summary>
    /// In also opens an object that was sent as a string, as in the second row.
    /// </summary>
    [Theory]
    [InlineData("""{"a":{"list":[7]}}""", 1)]
    [InlineData("""{"a":"{\"list\":[7]}"}""", 1)]
    [InlineData("""{"a":{"list":"7"}}""", 0)]
    [InlineData("""{"a":"no object"}""", 0)]
    [InlineData("""{"a":[7]}""", 0)]
    [InlineData("[7]", 0)]
    public void TheWayInwardsNeedsNoChecks(string text, int count) =>
        Assert.Equal(count, Json.Read(text).In("a").ListOf("list").Count);
}
