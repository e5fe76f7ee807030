#include "Mix.h"
#include <algorithm>
#include <fstream>
#include <stdexcept>
#include <vorbis/vorbisenc.h>

static constexpr float Quality = 0.4f;

static void WritePage(std::ofstream& out, const ogg_page& page) {
    out.write(reinterpret_cast<const char*>(page.header), page.header_len);
    out.write(reinterpret_cast<const char*>(page.body), page.body_len);
}

void WriteOgg(const Stereo& sound, const std::string& file) {
    std::ofstream out(file, std::ios::binary);
    vorbis_info info;
    vorbis_comment comment;
    vorbis_dsp_state state;
    vorbis_block block;
    ogg_stream_state stream;
    ogg_page page;
    ogg_packet packet, comments, codebooks;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, 2, SampleRate, Quality)) throw std::runtime_error("cannot encode");
    vorbis_comment_init(&comment);
    vorbis_analysis_init(&state, &info);
    vorbis_block_init(&state, &block);
    ogg_stream_init(&stream, 1);
    vorbis_analysis_headerout(&state, &comment, &packet, &comments, &codebooks);
    for (auto* header : {&packet, &comments, &codebooks}) ogg_stream_packetin(&stream, header);
    while (ogg_stream_flush(&stream, &page)) WritePage(out, page);

    for (size_t from = 0, frames = sound.left.size();;) {
        size_t count = std::min<size_t>(4096, frames - from);
        if (count) {
            float** buffer = vorbis_analysis_buffer(&state, int(count));
            std::copy_n(&sound.left[from], count, buffer[0]);
            std::copy_n(&sound.right[from], count, buffer[1]);
        }
        vorbis_analysis_wrote(&state, int(count)); // 0 tells the end
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            while (vorbis_bitrate_flushpacket(&state, &packet)) {
                ogg_stream_packetin(&stream, &packet);
                while (ogg_stream_pageout(&stream, &page)) WritePage(out, page);
            }
        }
        if (!count) break;
        from += count;
    }
    while (ogg_stream_flush(&stream, &page)) WritePage(out, page);
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&state);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    out.close();
    if (!out) throw std::runtime_error("cannot write " + file);
}
