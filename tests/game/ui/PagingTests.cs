namespace Quillmoor.Tests;

public class PagingTests
{
    [Theory]
    [InlineData(0, 1)]
    [InlineData(30, 1)]
    [InlineData(31, 2)]
    [InlineData(60, 2)]
    public void A_full_page_is_not_followed_by_an_empty_one(int rows, int pages) =>
        Assert.Equal(pages, PagedContext.PagesFor(rows, rowsOnAPage: 30));
}
