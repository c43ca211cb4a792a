/*
 * Tests how CSV text becomes typed rows. Read writes the text to a temporary folder, lets a
 * TableFolder load it as a table of Fair, and removes the folder again, so the rows must be
 * complete by then. The rows mix column types, defaults and an inlined object; the mistakes are
 * matched by file, line and column.
 */
namespace Quillmoor.Server.Tests;

public sealed class TableFolderTests
{
    public sealed class Names
    {
        public string? name;
        public string? endAt;
    }

    /// <summary>
    /// Columns are matched to these fields by name, and those of the inlined Names count as columns
    /// of the row itself. An empty cell keeps the initial value, such as the rate of 1.
    /// </summary>
    public sealed class Fair
    {
        [Inline] public Names names = new();
        public int id;
        public float rate = 1;
        public DayOfWeek[] days = [];
        public Version? since;
    }

    static Table<Fair> Read(string text)
    {
        using var folder = new TemporaryFolder();
        folder.Write("Fair.csv", text);
        // The second argument rewrites time cells before they are stored. It marks what it
        // touches, so "third" under endAt becomes "the third" while name stays as written.
        return new TableFolder(folder.Path, (cell, write) => write($"the {cell}")).Read<Fair>("Fair");
    }

    [Fact]
    public void Cells_fill_the_fields_that_their_columns_name()
    {
        // The column '#why' and the line that starts with # are both skipped, and the quoted name
        // runs over a line break with its doubled quotes undone.
        var fairs = Read(
            "id,#why,name,rate,days,endAt,since\r\n# a remark\r\n"
            + "1,a note,\"Big, \"\"loud\"\"\nfair\",0.5,Monday | DayOfWeek.Friday,third,1.2\r\n2,,,,,,");

        Assert.Equal((1, "Big, \"loud\"\nfair", 0.5f), (fairs[0].id, fairs[0].names.name, fairs[0].rate));
        Assert.Equal([DayOfWeek.Monday, DayOfWeek.Friday], fairs[0].days);
        Assert.Equal(("the third", new Version(1, 2)), (fairs[0].names.endAt, fairs[0].since));
        Assert.Equal(("", 1f), (fairs[1].names.name, fairs[1].rate));
    }

    // It makes all lines as long as the longest, quotes what has quotes in it, and leaves the lines of deleted rows.
    [Fact]
    public void A_spreadsheet_may_have_saved_the_table()
    {
        var fairs = Read("id,name,,\r\n# a remark, with, commas\r\n\"# a \"\"remark\"\"\",,,\r\n1,one,,\r\n,,,\r\n2,,,\r\n");
        Assert.Equal([(1, "one"), (2, "")], fairs.Select(fair => (fair.id, fair.names.name)));
    }

    [Theory]
    [InlineData("id,colour\n1,red", "Fair.csv(1): there is no column 'colour'")]
    [InlineData("id,name\n1,\"two\nlines\"\n\n1.5,x", "Fair.csv(5): id: '1.5' is not a whole number")]
    [InlineData("days\nSomeday", "Fair.csv(2): days: 'Someday' is none of Sunday")]
    [InlineData("days\n9", "Fair.csv(2): days: '9' is none of Sunday")]
    [InlineData("id,name\n1,one, two", "Fair.csv(2): 3 cells under 2 columns")]
    [InlineData("name\n\"open", "Fair.csv(2): a quote is opened")]
    [InlineData("id\n7\n7", "Fair.csv(3): 7 stands in an earlier row too")]
    public void A_mistake_is_told_with_file_and_line(string text, string message) =>
        Assert.StartsWith(message, Assert.Throws<TableException>(() => Read(text).By(fair => fair.id)).Message);
}
